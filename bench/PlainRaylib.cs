/*
 * Copies the models of the current scene into Raylib's own meshes and draws them one by one, as
 * the measure that the renderer is compared with. The constructor uploads to the graphics driver,
 * so it needs an open window and a loaded scene. Places are taken then, too: Draw follows the main
 * camera, but not models that move later.
 */
using Raylib_cs;
namespace Brindle.Bench;

/// <summary>The shortest way to draw a scene's models: each mesh on its own, without any light.</summary>
sealed class PlainRaylib
{
    readonly List<(Raylib_cs.Mesh Mesh, Matrix4x4 Place)> things = [];
    readonly Material material = Raylib.LoadMaterialDefault();

    public PlainRaylib()
    {
        var known = new Dictionary<Mesh, Raylib_cs.Mesh>();
        foreach (var model in Scenes.All<Model>())
        {
            // Models that share a mesh also share its upload, and differ only in their place.
            if (!known.TryGetValue(model.Asset.Mesh, out var mesh)) known[model.Asset.Mesh] = mesh = Upload(model.Asset.Mesh);
            // System.Numerics keeps the translation in the last row, Raylib in the last column.
            things.Add((mesh, Matrix4x4.Transpose(model.Object.World)));
        }
    }

    static Raylib_cs.Mesh Upload(Mesh from)
    {
        var mesh = new Raylib_cs.Mesh(from.Corners.Length, from.Triangles.Length / 3);
        // The buffers must be allocated before the spans over them below can be filled.
        mesh.AllocVertices();
        mesh.AllocNormals();
        mesh.AllocColors();
        mesh.AllocIndices();
        for (var i = 0; i < from.Corners.Length; i++)
        {
            var corner = from.Corners[i];
            mesh.VerticesAs<Vector3>()[i] = corner.At;
            mesh.NormalsAs<Vector3>()[i] = corner.Normal;
            // Channels are expected from 0 to 1 and are cut, not rounded: .5 becomes 127.
            mesh.ColorsAs<Raylib_cs.Color>()[i] = new((byte)(corner.Color.R * 255), (byte)(corner.Color.G * 255), (byte)(corner.Color.B * 255), (byte)255);
        }
        from.Triangles.CopyTo(mesh.IndicesAs<ushort>());
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }

    public void Draw()
    {
        var eye = Camera.Main!;
        Raylib.BeginMode3D(new(eye.Position, eye.Position + eye.Object.Forward, Vector3.UnitY, eye.FieldOfView, CameraProjection.Perspective));
        foreach (var (mesh, place) in things) Raylib.DrawMesh(mesh, material, place);
        Raylib.EndMode3D();
    }
}
