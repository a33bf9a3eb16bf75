/*
 * Sets up the peek dialog on three sample heroes and plays an ability preview without a server or
 * a tap.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

static class PeekSamples
{
    /// <summary>An ability of the shown hero plays.</summary>
    [Sample(Figures = true)]
    static void PlayerPeek(Node root)
    {
        HeroSamples.Company();
        var dialog = Layouts.Make<GameDialogPlayerPeek>(root);
        dialog.OnOpen(new PeekPlayerContext { UserName = "Odda Cooper", UserInfo = "Level 24" });
        dialog.SetHeroFlowList([.. new[] { "Hero_Brann", "Hero_Maren", "Hero_Wenna" }.Select(static id => HeroMgr.GetUnit(id, true)!.info)]);
        dialog.tabMgr!.InitTabs();
        // The preview below reads abilityPanel, so the tabs are set up and the ability tab chosen
        // first.
        dialog.tabMgr.SwitchToTab("ability", sendMessage: false);
        dialog.OnButtonAbilityPreviewClicked(dialog.abilityPanel.m_abilities[0].id);
    }
}
