using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Which pages the events screen may have, and what the realm itself has to say there.</summary>
static class TownNews
{
    const string PICTURE = "banner_town";
    const float SHAPE = .25f;

    public static void Describe(Player player)
    {
        var pages = player.Data.syntheticEvents;
        pages.Clear();
        pages.AddRange(Design.Rows("SyntheticalEvent").Select(PageOf));
    }

    static SyntheticEventData PageOf(SheetRow row)
    {
        var page = new SyntheticEventData { eventName = row["Id"] };
        if (row["Text"] == "") return page;
        page.text = GameTexts.All[row["Text"]];
        page.icon = PICTURE;
        page.aspectRatio = SHAPE;
        return page;
    }
}
