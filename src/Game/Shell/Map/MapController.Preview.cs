namespace Brindle.Game;

// For whoever lays out maps: all of them in turn, with their points. The developers' panel leads here.
public sealed partial class MapController
{
    public int mapIndex { get; private set; }

    public void IncreaseMapIndex() => Step(1);
    public void DecreaseMapIndex() => Step(-1);

    void Step(int by)
    {
        var maps = Hub.missionInfoData.MapDatas.Count;
        if (maps == 0) return;
        mapIndex = (mapIndex + by + maps) % maps;
        SetMapPreviewImage();
    }

    /// <summary>At once, since the game stands still below that panel.</summary>
    public void SetMapPreviewImage()
    {
        if (Hub.missionInfoData.MapDatas.ElementAtOrDefault(mapIndex) is not { } map) return;
        travelling?.Stop();
        CreatePoints(mapIndex + 1);
        var journey = MapAnim(map.MapSprite, 1, mapIndex + 1, map.MapColor, $"Map {mapIndex + 1}");
        while (journey.MoveNext()) { }
    }
}
