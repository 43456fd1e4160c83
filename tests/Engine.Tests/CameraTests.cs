using Brindle;
namespace Brindle.Tests;

public class CameraTests
{
    [Fact]
    public void What_a_camera_sees_on_the_canvas_lies_on_the_ray_from_there()
    {
        Play.Start("""{ "Eye": { "tag": "MainCamera", "at": [1, 2, 3], "turn": [-10, 90, 0], "Camera": { "FieldOfView": 90 } } }""");
        Play.Frame();
        var camera = Camera.Main!;
        Assert.Equal(camera.Position, camera.Object.World.Translation);
        var ahead = camera.ToCanvas(camera.Position + camera.Object.Forward * 5 + camera.Object.Right * 5);
        Assert.Equal(new Vector3(360, 0, 5), Vector3.Round(ahead));                              // 90 degrees from below to above
        Assert.True(camera.ToCanvas(camera.Position - camera.Object.Forward).Z < 0);

        var point = camera.Position + new Vector3(-7, 1, 2);
        var (seen, (from, way)) = (camera.ToCanvas(point), camera.Ray(camera.ToCanvas(point) is var at ? new(at.X, at.Y) : default));
        Assert.True(seen.Z > 0);
        Assert.True(Vector3.Distance(from + way * Vector3.Distance(from, point), point) < .001f);
    }
}
