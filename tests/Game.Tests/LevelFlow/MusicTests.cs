/*
 * Leads the game through its phases and asks after each which songs can be heard. Heard joins the
 * names of all of them, so an old song that plays on beside the new one fails the comparison just
 * as a wrong one does.
 */
using Brindle.Game;
namespace Brindle.Tests;

public class MusicTests
{
    /// <summary>
    /// Asked anew each time, so the tests hold no hub of their own across a load.
    /// </summary>
    static GManager Hub => Range.Hub;

    /// <summary>Once the fades are over.</summary>
    static string Heard()
    {
        Play.Frame(240);
        return string.Join(", ", Hub._musicManager.MusicGroup.Select(track => track.Source)
            .Where(song => song is { Playing: true, Volume: > .05f, Pitch: > .05f }).Select(song => song.Sound!.Name));
    }

    [Fact]
    public void One_song_at_a_time()
    {
        var range = new Range();
        Hub.PlayMusicInLevelStart(6);
        Assert.Equal("harbour", Heard());
        Hub.CheckPointStart(null);
        Assert.Equal("checkpoint", Heard());
        Hub.ChecpointContinue();
        Assert.Equal("harbour", Heard());
        Hub.ReturnToHomeScreen(true);
        Assert.Equal("menu", Heard());
        Hub.ReturnToHomeScreen(false);
        Assert.Equal("harbour", Heard());
        Hub.ChangeLevelMusic(11);                       // somebody makes his entrance
        Assert.Equal("boss", Heard());
        Hub.LevelFailed("Time Over");
        Assert.Equal("lost", Heard());
        Hub.Revive();
        // The song that the level had changed to comes back, not the one it started with.
        Assert.Equal("boss", Heard());
        Hub.LevelCompleted();
        Assert.Equal("won", Heard());
        Range.Load("Range", level: 3);
        Assert.Equal("menu", Heard());
        Hub.AcceptButtonAndStartLevel();
        Hub.PlayMusicInLevelStart(7);
        Assert.Equal("rooftops", Heard());
        Hub.LevelFailed("Time Over");
        // Too short for the fades, so the load comes in the middle of the change to the song of
        // the loss.
        Play.Frame(30);
        Range.Load("Range", level: 3);
        Assert.Equal("menu", Heard());
        Hub.AcceptButtonAndStartLevel();
        Hub.PlayMusicInLevelStart(6);
        Assert.Equal("harbour", Heard());
        Range.Load("Range", level: 3);                  // given up
        Assert.Equal("menu", Heard());
    }

    [Fact]
    public void A_ride_has_a_song_of_its_own()
    {
        _ = new Range();
        Range.Load("OpenWater", "Special Ops", 6);
        Hub._MissionSettings.PlayMusic = 6;
        Hub.AcceptButtonAndStartLevel();
        // The song belongs to the ride, so it is asked for only once the player has reached a
        // trigger with a vehicle.
        Range.Wait(() => Hub._playerManager.CurrentPlayerTrigger is { Vehicle: true });
        Assert.Equal("chase", Heard());
        Hub.LevelFailed("Time Over");
        Assert.Equal("lost", Heard());
    }
}
