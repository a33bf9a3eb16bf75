/*
 * Carries out what the player can do at a place: pay for another opponent, attack, challenge, buy
 * tickets, retreat or set a defence. Prices are checked against the local player's stock first;
 * for a refresh, a challenge or a refill a shortage leads to Offer, while Attack just returns
 * false. A refresh and a refill change the local stock before the server has answered.
 * CreateDefenderInfo joins the attack team with free units, and both of its sources leave out the
 * units that GetPvpUseUnitId names for the chapter.
 */
namespace Quarnel;

/// <summary>What the dialog's buttons do, and what they cost.</summary>
public sealed partial class PVPNodeSnapShot
{
    /// <summary>
    /// The counts are what a proposal is filled up to, not a limit: five heroes in the team all
    /// stay. A proposed unit has NOT_PLACED as both column and row.
    /// </summary>
    const int PROPOSED_HEROES = 4, PROPOSED_TROOPS = 2, NOT_PLACED = -1;

    /// <summary>Pays for another opponent. The price is taken at once.</summary>
    public bool Refresh(Action<ErrorCode>? answered = null)
    {
        if (elementCurrrency < refreshCost)
        {
            Offer(refreshCostThing, "screen_pvpsetup_refresh_check");
            return false;
        }
        // Taken before the request goes out, so that a second press is measured against what is
        // left: 500 with a price of 200 leaves 300.
        LocalPlayer.AddResource(refreshCostResuorceType, -refreshCost, overLimit: false);
        SendSearchOpponent(getCur: false, answered);
        return true;
    }

    public bool Attack()
    {
        if (!Challenge()) return false;
        OpenEditor(new(m_chapter, "", ""), "pvp_battle_attack");
        return true;
    }

    /// <summary>Whether there are tickets enough.</summary>
    public bool Challenge() => ticket >= ticketCost;

    public void SendSearchOpponent(bool getCur, Action<ErrorCode>? answered = null) => PvpMgr.RequestSearch(getCur, m_chapter, answered);

    public void SendHistory(Action<ErrorCode>? answered = null) => PvpMgr.SendHistoryReq(m_chapter, answered);

    /// <summary>False if there is a board to show until the new one comes.</summary>
    public bool SendRankings(string type, Action<ErrorCode>? answered = null)
    {
        // Sent in either case; the result only tells the caller whether there is nothing to show
        // meanwhile, which holds for a missing and for an empty board.
        PlayerMessage.SendPvpLeaderBoardReq(PvpMgr.StringToType(type), answered);
        return PvpMgr.GetPvpLeaderBoards(type) is not { Count: > 0 };
    }

    public bool SendChallenge(string playerId, Action<ErrorCode>? answered = null)
    {
        CombatMessage.SendCombatPvpChallengeReq(playerId, m_chapter, answered);
        return true;
    }

    public bool SendChallengeOpponent()
    {
        // Filled by HandleChallengeResponse, so a challenge has to be answered before this can
        // succeed. The gems are only compared here, not taken.
        if (m_challengeOpponent is not { } challenged) return false;
        if (gem < challenged.cost)
        {
            Offer(GameThing.GameGemCurrency, "screen_pvp_rank_challenge");
            return false;
        }
        OpenEditor(new(m_chapter, challenged.userId, ""), "pvp_battle_challenge");
        return true;
    }

    /// <param name="query">Only asks for the price.</param>
    public void SendRefill(bool query, Action<ErrorCode>? answered = null)
    {
        // Asking for the price comes before the check for a player, since it touches no stock.
        if (query)
        {
            PlayerMessage.SendPvpRefillReq(query: true, answered);
            return;
        }
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        if (!BuyTickets(player, refillCost)) Offer(GameThing.GameGemCurrency, "screen_pvp_refill");
    }

    /// <summary>False, and nothing bought, if the gems don't suffice.</summary>
    public static bool BuyTickets(Player player, int price)
    {
        if (player.gemCurrency < price) return false;
        // A purchase still under way counts as done, so a second press neither charges again nor
        // sends another request. The gems are checked before, so a shortage gives false even then.
        if (QNetworkClient.IsAwaited(MessageId.MSG_PVP_REFILL_REQ)) return true;
        player.AddResource(ResourceType.ResPvpTicket, PlayerMgr.GetResourceLimit(ResourceType.ResPvpTicket), overLimit: false);
        player.gemCurrency -= price;
        PlayerMessage.SendPvpRefillReq(query: false);
        return true;
    }

    public void SendRetreat()
    {
        if (QNetworkClient.IsAwaited(MessageId.MSG_PVP_NODE_RETREAT_REQ)) return;
        if (PlayerMgr.GetLocalPlayer()?.GetPvpChapterInfo(m_chapter) is not { } own || Row is not { } row) return;
        var buff = AbilityData.GetAbilityData(row.realmBuff) is { } ability ? UIUtility.GetLocal(ability.DisplayName) : "";
        // Shows where the rating would fall. With 1000 now, 1000 before and a cost of 50 it is
        // 950; with 900 before it is 900, and the cost plays no part.
        var after = own.lastRating >= own.rating ? own.rating - PvpMgr.GetTiersRetreatCost(own.rating) : own.lastRating;
        // A result below 1 is replaced by the present rating: 30 less a cost of 50 would be -20,
        // so 30 is shown.
        if (after < 1) after = own.rating;
        // Nothing is sent until the player confirms, and the request then carries only the
        // chapter, not these figures.
        GameUI.Prompt(UIUtility.Format(UIUtility.GetLocal("PVP/RETREAT_TIP_TEXT"), buff, own.rating, after), UIUtility.GetLocal("PVP/RETREAT_TIP_TITLE"),
            (Action<bool>)HandleConfirmCallBak);
    }

    public bool EditTeam() => OpenDefence(isThread: false);

    /// <param name="isThread">The way back ends where the player is now, not in the hub.</param>
    public bool OpenDefence(bool isThread)
    {
        if (PlayerMgr.GetLocalPlayer()?.GetPvpChapterInfo(m_chapter) is not { } own) return false;
        // A stored defence is used only if it is flagged and has units; otherwise the editor
        // starts from a proposal.
        var team = own is { hasDefense: true, defendTeam.units.Count: > 0 } ? own.defendTeam : CreateDefenderInfo();
        ClientContext.Instance.SwitchIn(ContextNodeType.DefendDeploy, new()
        {
            Override = team, PVPChapter = m_chapter, IsThread = isThread,
        });
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
        return true;
    }

    /// <summary>A defence to begin with: the team that attacks, filled up with others who are free.</summary>
    public DefenderInfo CreateDefenderInfo()
    {
        var heroes = GetNotUsedUnitFromTeam(UnitClass.HERO);
        var troops = GetNotUsedUnitFromTeam(UnitClass.TROOP);
        // The team comes first and the fillers after it. With three heroes in the team one more is
        // sought, with five none, as the difference is held at 0.
        List<string> ids =
        [
            .. heroes, .. troops,
            .. GetNotUsedHeroes(UnitClass.HERO, Math.Max(0, PROPOSED_HEROES - heroes.Count), heroes),
            .. GetNotUsedHeroes(UnitClass.TROOP, Math.Max(0, PROPOSED_TROOPS - troops.Count), troops),
        ];
        var proposal = new DefenderInfo();
        proposal.units.AddRange(ids.Select(static id => new DefenderUnit { id = id, column = NOT_PLACED, row = NOT_PLACED }));
        return proposal;
    }

    /// <summary>
    /// Empty without a player or an attack team.
    /// </summary>
    public List<string> GetNotUsedUnitFromTeam(UnitClass uClass)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player || player.Teams.GetTeam(BattleTeamType.BattleTeam_Pvp, null) is not { } team) return [];
        var elsewhere = player.GetPvpUseUnitId(m_chapter);
        return [.. (team.GetUnits(uClass) ?? []).Select(static member => member.HeroId).Where(id => !elsewhere.Contains(id))];
    }

    /// <summary>Never two heroes of one design.</summary>
    public List<string> GetNotUsedHeroes(UnitClass uClass, int maxSize, List<string> excludeHeroes)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return [];
        // Starts with the designs of the heroes already chosen, so that a filler can't repeat one
        // of them.
        var taken = excludeHeroes.Select(HeroMgr.GetDefIdFromHeroId).ToHashSet();
        var elsewhere = player.GetPvpUseUnitId(m_chapter);
        // The order of the filters matters: Add also reserves the design, so units that are used
        // elsewhere must be gone before it runs, or they would block a free hero of the same
        // design. Of two free heroes of one design the first passes and the second is refused.
        // Troops skip this test and may repeat.
        return
        [
            .. (HeroMgr.GetAllUnit(uClass) ?? []).Select(static unit => unit.info.id)
                .Where(id => !elsewhere.Contains(id) && !excludeHeroes.Contains(id))
                .Where(id => uClass == UnitClass.TROOP || taken.Add(HeroMgr.GetDefIdFromHeroId(id)))
                .Take(maxSize),
        ];
    }

    /// <summary>The place's dialog would lie over the market.</summary>
    public static void Offer(GameThing thing, string context) => Shortage.Offer(thing, context, static () => GameUI.CloseDialog("PVPNode"));

    static void OpenEditor(PvpEditTeamSnapshot editor, string reason) =>
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new() { Snapshot = editor, BI = reason });

    void HandleConfirmCallBak(bool confirm)
    {
        if (confirm) PlayerMessage.SendPvpNodeRetreatReq(m_chapter);
    }
}
