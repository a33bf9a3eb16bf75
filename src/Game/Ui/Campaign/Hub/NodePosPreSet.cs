namespace Quarnel;

/// <summary>Where an entrance of that kind lies on a page.</summary>
public sealed record UIRegionEntranceNodePreset(UIEntranceType entranceType, Vector3 place);

/// <summary>The places on a chapter's page, counted from its middle. They are worked out from the lens that took its picture.</summary>
public sealed record NodePosPreSet(List<Vector3> nodeList, List<UIRegionEntranceNodePreset> entranceList)
{
    /// <summary>What every screen shows of a page. The picture goes on beyond it.</summary>
    static readonly Vector2 PAGE = new(2400, 1350);

    public static NodePosPreSet Of(int chapter)
    {
        var stops = RowsOf("map_stops", chapter).Select(static row => PlaceOf(row.Number("Page U"), row.Number("Page V")));
        var entrances = RowsOf("map_entrances", chapter).Select(static row =>
            new UIRegionEntranceNodePreset(Enum.Parse<UIEntranceType>(row.Text("Type")), PlaceOf(row.Number("U"), row.Number("V"))));
        return new([.. stops], [.. entrances]);
    }

    static IEnumerable<PlaceRow> RowsOf(string sheet, int chapter) => PlaceRow.All(sheet).Where(row => (int)row.Number("Chapter") == chapter);

    static Vector3 PlaceOf(float fromLeft, float fromTop) => new(new Vector2(fromLeft - 0.5f, 0.5f - fromTop) * PAGE, 0);
}
