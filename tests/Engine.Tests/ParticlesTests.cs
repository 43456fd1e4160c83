/*
 * Checks how long an effect counts as playing: until its last particle is gone, not just until it
 * stops giving off new ones.
 */
namespace Brindle.Tests;

public class ParticlesTests
{
    [Fact]
    public void A_puff_plays_until_its_last_particle_is_gone_and_a_fire_until_it_is_stopped()
    {
        Play.Start("""{ "Puff": { "particles": "puff" }, "Fire": { "particles": "fire" } }""", files:
        [
            ("assets/puff", """{ "ParticleEffect": { "Kinds": [{ "Count": 3, "Delay": 0.5, "Life": [0.2, 0.5] }] } }"""),
            ("assets/fire", """{ "ParticleEffect": { "Kinds": [{ "Rate": 5, "Life": [1, 1] }] } }"""),
        ]);
        Play.Frame();
        var (puff, fire) = (Scenes.Named("Puff")!.Get<Particles>()!, Scenes.Named("Fire")!.Get<Particles>()!);
        // Delay .5 and the longest Life .5 end at 1 second, hence a look shortly before and after.
        Loop.Advance(.95);
        Assert.True(puff.Playing);
        Loop.Advance(.1);
        Assert.False(puff.Playing);
        puff.Play();
        Assert.True(puff.Playing);

        Loop.Advance(10);
        Assert.True(fire.Playing);
        fire.Stop();
        Loop.Advance(.9);
        Assert.True(fire.Playing);
        Loop.Advance(.2);
        Assert.False(fire.Playing);

        fire.Seconds = 3;
        fire.Play();
        // Three seconds of new particles and one of Life make 4.
        Loop.Advance(3.9);
        Assert.True(fire.Playing);
        Loop.Advance(.2);
        Assert.False(fire.Playing);
    }
}
