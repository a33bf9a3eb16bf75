/*
 * Takes the server's messages about units, artifacts and teams and hands them to the managers that
 * hold the state. Single answers are checked for null and passed on; full updates clear what is
 * held and fill it again. LoadPlayer runs the three full updates from one player data message.
 */
namespace Quarnel;

/// <summary>What the client asks the server about units, and what it answers.</summary>
public static partial class HeroMessage
{
    /// <summary>
    /// Looked up at each use, so an answer goes to whoever is the local player when it arrives, and
    /// is dropped if there is none.
    /// </summary>
    static HeroMgr? LocalMgr => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public static void HandleHeroSummonRsp(MsgHeroSummonRsp? rsp)
    {
        if (rsp?.summonedHero is { } hero) LocalMgr?.HandleSummonHeroRsp(new(hero));
    }

    public static void HandleHeroPowerUpRsp(MsgHeroPowerUpRsp? rsp)
    {
        // SendHeroPowerUpReq calls the same method when it asks, so a change to HandleHeroPowerUp
        // affects both paths.
        if (rsp?.hero is { } hero) LocalMgr?.HandleHeroPowerUp(hero, rsp.consumeHeroes, rsp.starUp);
    }

    public static void HandleHeroChangeArtifactRsp(MsgHeroChangeArtifactRsp? rsp)
    {
        if (rsp is not null) LocalMgr?.HandleHeroChangeArtifactRsp(rsp);
    }

    public static void HandleHeroPowerChangeNty(MsgHeroPowerChangedNty? nty)
    {
        if (nty is not null) LocalMgr?.UpdateHeroPower(nty.infos);
    }

    public static void HandleGetUnitOnUseInfoRsp(MsgGetUnitOnUseInfoRsp? rsp)
    {
        if (rsp is not null) HeroMgr.HandleGetUnitOnUseInfoRsp(rsp);
    }

    public static void HandleArtifactChangeNty(MsgArtifactChangeNty? rsp)
    {
        if (rsp is not null) ArtifactMgr.HandleArtifactChangeNty(rsp);
    }

    public static void HandleBattleTeam(BattleTeams known, List<BattleTeam> teams)
    {
        // The list replaces all that was known; an empty one leaves no teams.
        known.ClearAllTeams();
        foreach (var team in teams) known.UpdateBattleTeams(team.type, team.heroes, team.secondaryTypeSpecified ? team.secondaryType : null);
    }

    public static void HandleUnitFullUpdate(HeroMgr heroMgr, List<Units> unitsList)
    {
        HeroMgr.ClearAllUnits();
        // The class comes from the group in which the unit was sent, while a summoned unit is
        // added with UC_NONE.
        foreach (var units in unitsList)
            foreach (var unit in units.units) heroMgr.AddUnit(new(unit), false, units.unit);
    }

    public static void HandleArtifactFullUpdate(HeroMgr heroMgr, List<Artifact> list)
    {
        ArtifactMgr.ClearAllArtifact();
        foreach (var artifact in list) ArtifactMgr.AddArtifact(artifact);
    }

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        HandleBattleTeam(player.Teams, data.battleTeam);
        HandleUnitFullUpdate(player.HeroMgr, data.unitLists);
        HandleArtifactFullUpdate(player.HeroMgr, data.artifacts);
    }
}
