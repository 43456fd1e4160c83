namespace Brindle.Game;

// One song at a time. The level's own follows the fight: it begins without drums and melody, and both come with the first shot.
public sealed partial class GManager
{
    // ---- Places in the list of tracks; from 6 on they are the levels' own
    const int EndTrack = 1, StartScreenTrack = 2, LossTrack = 3, FadedByWinTrack = 4, CheckPointTrack = 5;

    const double Lull = 9;                              // seconds without a shot

    double lastShot = double.NegativeInfinity;
    bool drums;

    /// <summary>The level's own track, if it has one.</summary>
    public int PlayedCacheMusic { get; private set; }

    AudioSource LevelSong => _musicManager.MusicGroup[PlayedCacheMusic].Source;

    /// <summary>0 is none.</summary>
    public void PlayMusicInLevelStart(int track)
    {
        if (track == 0) return;
        _musicManager.PlayMusic(track);
        PlayedCacheMusic = track;
        (lastShot, drums) = (double.NegativeInfinity, false);
        if (track == FadedByWinTrack) return;           // a chase never rests
        LevelSong.Fade("drums", 0, 0);
        LevelSong.Fade("melody", 0, 0);
    }

    /// <summary>Somebody fires.</summary>
    public void HearShot()
    {
        if (lastShot < 0) LevelSong.Fade("melody", 1, 1);
        lastShot = Time.Now;
    }

    void FollowFight()
    {
        if (PlayedCacheMusic is 0 or FadedByWinTrack || drums == Time.Now - lastShot < Lull) return;
        drums = !drums;
        LevelSong.Fade("drums", drums ? 1 : 0, drums ? .5f : 4);
    }

    void HushLevelMusic(float volume)
    {
        var song = LevelSong;
        song.Tween(() => song.Volume, now => song.Volume = now, volume, 1);
    }

    void EOLMusicInLevel()
    {
        _musicManager.StopMusicWithPitch(PlayedCacheMusic);
        _musicManager.PlayMusic(EndTrack);
    }
}
