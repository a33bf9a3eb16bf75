/*
 * Builds a scene for looking at the ability popup under the given root. One ability is shown in
 * two layouts side by side, first with its preview and upgrade options and then without, and a
 * cost bar stands to their right.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

static class AbilityPopupSamples
{
    [Sample]
    static void AbilityPopup(Node root)
    {
        // Level 3 with four level lines shows both line colours: the lines for levels 2 and 3 are
        // lit, those for 4 and 5 are grey.
        var ability = new UIHeroAbilityInfo
        {
            id = "Brann_Maul", name = "Brann_Maul", displayName = "ABILITY/BRANN_MAUL_NAME", icon = "icon_ab_brann_maul", slot = 2, level = 3, maxLevel = 5,
            detail = "Brings the maul down on the foes before him for [F0C24B]240 %[-] of his attack, and leaves them reeling for two seconds.",
            levelStats = ["Lv. 2  Strikes 10 % harder", "Lv. 3  Strikes 10 % harder", "Lv. 4  They reel a second longer", "Lv. 5  Ready sooner"],
        };
        var inTemple = Layouts.Make<UIHeroAbilityInfoPopup>(root);
        inTemple.Node.LocalPosition = new(-460, 0, 0);
        inTemple.SetInfo(ability, showPreview: true, showUpgrade: true);

        var onField = Layouts.Make("DeployAbilityTip", root).Get<UIHeroAbilityInfoPopup>()!;
        onField.Node.LocalPosition = new(460, 0, 0);
        onField.SetInfo(ability, showPreview: false, showUpgrade: false);

        var bar = Layouts.Make<UIAbilityCostBar>(root);
        bar.Node.LocalPosition = new(1020, 0, 0);
        bar.cost = 7;
    }
}
