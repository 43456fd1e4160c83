/*
 * Checks how the hem follows the legs. Two tests fill an array of bone matrices from the upright
 * skeleton, turn the right thigh and let Drape.Follow write the hem bones into the same array; the
 * third gathers a single skirt matrix in place.
 */
namespace Brindle.Tests;

public class DrapeTests
{
    [Theory, InlineData(0), InlineData(25), InlineData(50), InlineData(75), InlineData(100)]
    public void A_hem_lies_on_a_raised_thigh_and_not_in_it(float raised)
    {
        var bones = new Matrix4x4[Skeleton.Bones];
        foreach (var bone in Enum.GetValues<Bone>()) bones[(int)bone] = Matrix4x4.CreateTranslation(Skeleton.Upright[(int)bone]);
        bones[(int)Bone.ThighR] = Matrix4x4.CreateRotationX(raised * MathF.PI / 180) * bones[(int)Bone.ThighR];
        Drape.Follow(bones);

        foreach (var height in (ReadOnlySpan<float>)[0, -.03f, -.07f])
        {
            // Measured in the thigh's own space, where -Z is ahead, so one range holds however far
            // the leg is raised.
            Matrix4x4.Invert(bones[(int)Bone.ThighR], out var inside);
            var hem = Vector3.Transform(new(Skeleton.Hip.X, height, -.135f), bones[(int)Bone.HemR] * inside);
            Assert.InRange(-hem.Z, .1f, .2f);
        }
        Assert.Equal(0, bones[(int)Bone.HemL].M23);                           // the other leg stands
    }

    [Theory, InlineData(60), InlineData(85), InlineData(100)]
    public void The_hem_of_who_lies_with_a_leg_out_to_the_side_does_not_stand_up(float aside)
    {
        var bones = new Matrix4x4[Skeleton.Bones];
        foreach (var bone in Enum.GetValues<Bone>()) bones[(int)bone] = Matrix4x4.CreateTranslation(Skeleton.Upright[(int)bone]);
        // At 100 degrees the thigh points to about (.97, .17, -.2). Seen from the side alone, that
        // would look like a leg raised by some 130 degrees.
        bones[(int)Bone.ThighR] = Matrix4x4.CreateRotationZ(aside * MathF.PI / 180) * Matrix4x4.CreateRotationY(.2f) * bones[(int)Bone.ThighR];
        Drape.Follow(bones);
        // M23 is the Z part of the bone's Y axis, so .5 is a lean of 30 degrees.
        Assert.InRange(bones[(int)Bone.HemR].M23, -.5f, .5f);
    }

    [Fact]
    public void Who_kneels_has_his_coat_on_the_ground_and_not_in_it()
    {
        var skirt = Matrix4x4.CreateTranslation(0, .3f, 0);
        // Ungathered, the hem would hang at .3 - .42 = -.12.
        Drape.Gather(ref skirt, .42f);
        Assert.InRange(Vector3.Transform(new(0, -.42f, 0), skirt).Y, -.001f, .01f);
    }
}
