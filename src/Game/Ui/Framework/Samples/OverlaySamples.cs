/*
 * Makes three overlays with invented content, each under the root it is given. Each sample goes
 * through the overlay's own entry, Append or OnOpen, so the picture shows what that call does with
 * such data.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>What lies over the screens, filled for its picture.</summary>
static class OverlaySamples
{
    [Sample]
    static void Toasts(Node root)
    {
        var panel = Layouts.Make<GamePanelMessage>(root);
        // Two messages in different colours, so that the picture has more than one row.
        panel.Append("The gate is mended.", 9, Colours.Parse("FFF6DE"));
        panel.Append("Somebody has let the goose out again.", 9, Colours.Parse("FF8A72"));
    }

    /// <summary>
    /// The texts are written out here, so useLoc is off, as needLoc is in the next sample.
    /// </summary>
    [Sample]
    static void CityNotice(Node root) => Layouts.Make<GameDialogCityNoticeInfo>(root).OnOpen(new UICityNoticeInfo
    {
        title = "The forge is open", content = "Somebody has already burnt the bread.", icon = "icon_building_forging", useLoc = false, duration = 60,
    });

    /// <summary>
    /// Counts from 2 to 24500 put short and long numbers side by side.
    /// </summary>
    [Sample]
    static void ResourceCostConfirm(Node root) => Layouts.Make<GameDialogResourceCostConfirm>(root).OnOpen(new UIResourceCostSnapshot
    {
        needLoc = false, title = "Mend the mill?", content = "The wheel wants new boards, and the miller wants his breakfast.", confirmText = "Pay", noText = "Not now",
        items =
        [
            new() { id = "1", icon = "icon_resgoldcurrency", count = 24500 }, new() { id = "2", icon = "icon_resfoodcurrency", count = 12 },
            new() { id = "3", icon = "icon_item_ability_item_hero", count = 2 },
        ],
    });
}
