namespace Quarnel.Tests;

/// <summary>A battle of the road against the realm.</summary>
public sealed partial class Game
{
    const int LONGEST_BATTLE = 12000;

    /// <summary>Asks for a stop such as "C1_E1", until the player may move his armies.</summary>
    public void ToDeploy(string stop, int tier = 1)
    {
        CombatMessage.SendCampaignCombatInitReq(stop, tier);
        Until(() => CombatMgr.Instance.State == CombatMgr.k_installBattleState);
        Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
    }

    /// <summary>For the price that the button shows.</summary>
    /// <param name="auto">The computer fires the player's abilities.</param>
    public void StartBattle(bool auto = true)
    {
        var battle = CombatMgr.Instance;
        Assert.NotNull(battle.Kind.NameOf(battle.ShareDescId!));     // or nobody could read what he shares
        var price = Hand.Find("costValue").ActiveInScene ? int.Parse(Text("costValue")) : 0;
        var before = Purse();
        Click("buttonStart");
        Until(() => battle.IsInCombat);
        Assert.Equal(before - price, Purse());
        battle.AutoBattleMode = auto;
    }

    /// <summary>Whatever a battle may cost, but for the tokens of the Heath.</summary>
    static int Purse() => PlayerMgr.GetLocalPlayer()!.GetResource(ResourceType.ResFoodCurrency) + PlayerMgr.GetLocalPlayer()!.GetResource(ResourceType.ResPvpTicket);

    /// <summary>Until the report is on the screen. Answers the realm's verdict.</summary>
    public MsgCombatEndRsp FinishBattle()
    {
        Until(() => CombatMgr.Instance.IsIdle && GameUI.IsIdle, LONGEST_BATTLE);
        return CombatMgr.Instance.Report.Reply!;
    }

    /// <summary>Past whatever the report celebrates, to where the battle was begun.</summary>
    public void LeaveReport(string screen = "RegionSelect")
    {
        for (var tries = 0; tries < 60 && GameUI.CurrentScreen != screen; tries++)
        {
            Step(40);
            if (!GameUI.IsIdle || GameUI.CurrentScreen == screen) continue;      // there the back key would lead on
            if (GameUI.IsAnyDialogOpened) Hand.Back();
            else if (GameUI.CurrentScreen == "CombatReport" && Hand.Find("buttonConfirm").ActiveInScene) Click("buttonConfirm");
        }
        Assert.Equal(screen, GameUI.CurrentScreen);
        Step(40);
    }
}
