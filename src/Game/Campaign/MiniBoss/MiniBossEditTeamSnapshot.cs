namespace Quarnel;

/// <summary>The team against a stray. Whoever has beaten it in one difficulty rests in the others.</summary>
public sealed class MiniBossEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_MiniBoss;

    sealed class Shared { public MiniBossEditTeamSnapshot? Last; }

    public MiniBossEditTeamSnapshot(int diff, string miniBossId) : base(Heroes?.GetTeam(TEAM, null))
    {
        battleModel = BattleMode.BATTLE_MODE_MINIBOSS;
        m_isDefense = false;
        difficulty = diff;
        this.miniBossId = miniBossId;
        World.State<Shared>().Last = this;
    }

    public static MiniBossEditTeamSnapshot? s_miniBossEditTeamSnapshot => World.State<Shared>().Last;

    public string miniBossId { get; }
    public int difficulty { get; }

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public override List<string> GetUsedIds() => MiniBossMgr.Instance.GetUsedUnits();

    public static bool IsFightable() => Heroes?.GetTeam(TEAM, null)?.IsValidTeam() == true;

    public override bool TurnForward()
    {
        Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), false, null);
        if (IsFightable()) return SideBattle.Ask(TEAM, null, () => CombatMessage.SendMiniBossCampaignInitReq(difficulty, miniBossId));
        GameUI.MessageBox(UIUtility.GetLocal("ERROR/CAMPAIGN_NO_COMMANDER"));
        return false;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }
}
