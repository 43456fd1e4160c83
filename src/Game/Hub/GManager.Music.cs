using Brindle.Audio;

namespace Brindle.Game;

/// <summary>A part of a fight as the level's song tells it: how loud each layer is then, and in how many seconds it gets there. What isn't named is silent.</summary>
public sealed class MusicMood
{
    public Dictionary<string, float> Layers = [];
    public float Seconds = 1;

    /// <summary>The song's entry that it goes on from, if it has one of that name.</summary>
    public string Entry = "";
}

// One song at a time. The level's own follows the fight: little while he walks, more in cover, all of it when a fight has gone on for a while.
public sealed partial class GManager
{
    // ---- Places in the list of tracks; from 6 on they are the levels' own
    const int EndTrack = 1, StartScreenTrack = 2, LossTrack = 3, FadedByWinTrack = 4, CheckPointTrack = 5;

    const double Lull = 7, Relief = 1.5;                // seconds without a shot: in cover, and when he goes on

    public MusicMood MusicOnTheWay = new(), MusicInCover = new(), MusicInFight = new(), MusicAtItsHeight = new();

    /// <summary>Seconds of a fight until its music has grown to its full height.</summary>
    public float MusicGrows = 10;

    double lastShot = double.NegativeInfinity, firstShot;
    MusicMood? mood;
    string entry = "";

    /// <summary>The level's own track, if it has one.</summary>
    public int PlayedCacheMusic { get; private set; }

    AudioSource LevelSong => _musicManager.MusicGroup[PlayedCacheMusic].Source;

    MusicMood Mood
    {
        get
        {
            var inCover = HasPlayer && _playerManager.CurrentPlayerTrigger is { IsPlayerExit: false };
            if (Time.Now - lastShot > (inCover ? Lull : Relief)) return inCover ? MusicInCover : MusicOnTheWay;
            return lastShot - firstShot < MusicGrows ? MusicInFight : MusicAtItsHeight;
        }
    }

    /// <summary>0 is none.</summary>
    public void PlayMusicInLevelStart(int track)
    {
        if (track == 0) return;
        _musicManager.PlayMusic(track);
        PlayedCacheMusic = track;
        (lastShot, mood) = (double.NegativeInfinity, null);
    }

    /// <summary>Somebody makes his entrance, with a song of his own.</summary>
    public void ChangeLevelMusic(int track)
    {
        if (track == 0 || track == PlayedCacheMusic) return;
        _musicManager.StopMusic(PlayedCacheMusic);
        PlayMusicInLevelStart(track);
        HearShot();
    }

    /// <summary>Somebody fires, or raises the alarm.</summary>
    public void HearShot()
    {
        if (mood != MusicInFight && mood != MusicAtItsHeight) firstShot = Time.Now;
        lastShot = Time.Now;
    }

    void FollowFight()
    {
        if (PlayedCacheMusic is 0 or FadedByWinTrack || mood == Mood) return;               // a chase never rests
        var begins = mood == null;
        mood = Mood;
        if (mood.Entry != "" && mood.Entry != entry)    // a pause within a fight doesn't begin it again
        {
            entry = mood.Entry;
            if (!begins) LevelSong.Leap(entry);
        }
        foreach (var layer in (LevelSong.Sound as Song)?.Layers ?? []) LevelSong.Fade(layer, mood.Layers.GetValueOrDefault(layer), begins ? 0 : mood.Seconds);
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
