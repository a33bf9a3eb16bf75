using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>What lies over the screens, filled for its picture.</summary>
static class OverlaySamples
{
    [Sample]
    static void Toasts(Node root)
    {
        var panel = Layouts.Make<GamePanelMessage>(root);
        panel.Append("The gate is mended.", 9, Colours.Parse("FFF6DE"));
        panel.Append("Somebody has let the goose out again.", 9, Colours.Parse("FF8A72"));
        Layouts.Make<GamePanelBackgroundTask>(root).Node.LocalPosition = new(-900, 500, 0);
        Layouts.Make(nameof(GamePanelWatermark), root).LocalPosition = new(860, -620, 0);
    }

    [Sample]
    static void CityNotice(Node root) => Layouts.Make<GameDialogCityNoticeInfo>(root).OnOpen(new UICityNoticeInfo
    {
        title = "The forge is open", content = "Somebody has already burnt the bread.", icon = "icon_building_forging", useLoc = false, duration = 60,
    });
}
