/*
 * Sets up the alliance war screens and tabs with made-up data. The screen samples go through Open,
 * which prepares the tables, the managers and the local player, and then give AllianceWarMgr a war
 * built by War, Side and Place from the map's own rows. The tab samples skip the manager and hand
 * their info straight to the view. Prepare has to run before War, since War reads the rows and
 * tiers through AllianceWarMgr.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>A war in its second round, for pictures of it.</summary>
static class WarSamples
{
    /// <summary>
    /// Prepare gives OURS to the local player as his alliance, which makes that side his own.
    /// </summary>
    const long OURS = 1, THEIRS = 2;
    /// <summary>
    /// MINUTE is in milliseconds, to be reckoned with QUtility.NowMilliSec.
    /// </summary>
    const int HOUSE_LOGO = 1, OTHER_LOGO = 12, MINUTE = 60_000;

    [Sample(Figures = true)]
    static void AllianceWarMap(Node root)
    {
        var screen = Open<GameScreenAllianceWar>(root);
        AllianceWarMgr.Instance.UpdateWar(War(AllianceWarState.AllianceWarInProcess));
        screen.teamView!.Node.Active = false;
    }

    [Sample(Figures = true)]
    static void AllianceWarPlace(Node root)
    {
        var screen = Open<GameScreenAllianceWar>(root);
        AllianceWarMgr.Instance.UpdateWar(War(AllianceWarState.AllianceWarInProcess));
        // Switched on before it is filled, because the view forgets its detail when it is
        // disabled.
        screen.teamView!.Node.Active = true;
        // The name is a row's node plus the "_1" that Place appends. As 12 divides by 3, Place
        // leaves this one without owner or defenders. The player has 40 food and 3 war tokens.
        screen.teamView.SetContent(AllianceWarMgr.Instance.GetNodeDetail("12_1"), 40, 3);
    }

    [Sample(Figures = true)]
    static void AllianceWarResult(Node root)
    {
        Open<GameScreenAllianceWar>(root);
        AllianceWarMgr.Instance.UpdateWar(War(AllianceWarState.AllianceWarFinished));
    }

    [Sample]
    static void AllianceWarTabChoose(Node root) => Tab(root).SetContent(new UIAllianceWarChooseInfo
    {
        opponentList =
        [
            new() { name = "Kiln Watch", icon = "icon_crest_hearth", rating = 1040, power = 48_200, bonus = "+20 gems" },
            new() { name = "Weir Folk", icon = "icon_crest_wave", rating = 1000, power = 31_400 },
            new() { name = "Hedge Wardens", icon = "icon_crest_boar", rating = 980, power = 22_050 },
        ],
    });

    [Sample]
    static void AllianceWarTabPrepare(Node root) => Tab(root).SetContent(new UIAllianceWarPrepareInfo { prepareTime = 102, allianceList = Sides<UIAllianceWarAllianceDetailInfo>() });

    [Sample]
    static void AllianceWarTabResult(Node root)
    {
        var sides = Sides<UIAllianceWarEndInfo>();
        // The first entry is the player's own side, so this makes him the winner; it relies on the
        // order in Sides.
        sides[0].result = true;
        Tab(root).SetContent(new UIAllianceWarResultInfo { coolTime = 582, allianceList = sides });
    }

    [Sample]
    static void AllianceWarWeeklyRewards(Node root) =>
        Layouts.Make<GameDialogAllianceWarWeeklyRewards>(root).OnOpen(new UITiersWeeklyRewardsInfo { tiersInfos = AllianceWarRewardMgr.GetRewards() });

    static UIAllianceWarView Tab(Node root)
    {
        new Node("Backdrop", root).Add<Sprite>();
        var view = Layouts.Make<UIAllianceWarView>(root);
        view.SetRating(1020);
        view.Node.LocalPosition = new(343, 0, 0);
        return view;
    }

    /// <summary>
    /// Generic because the preparation tab takes the plain alliance info and the result tab a type
    /// derived from it; both get the same names and points.
    /// </summary>
    static List<T> Sides<T>() where T : UIAllianceWarAllianceDetailInfo, new() =>
    [
        new() { name = "Weir Folk", icon = "icon_crest_wave", capturePoint = 612, totalPoint = 600, itSelf = true },
        new() { name = "Kiln Watch", icon = "icon_crest_hearth", capturePoint = 344, totalPoint = 600 },
    ];

    static T Open<T>(Node root) where T : Component, IGameScreen
    {
        Prepare();
        // Must stay ahead of Make, or the new screen's own pictures would be switched off as well.
        foreach (var picture in root.GetAllDown<Picture>()) picture.Node.Active = false;      // the gallery's backdrop would hide the Heath
        var screen = Layouts.Make<T>(root);
        // Handed over before the war is updated, so the screen is open when the samples call
        // UpdateWar.
        screen.PassbyObject = AllianceWarMgr.Instance;
        return screen;
    }

    static void Prepare()
    {
        // The tables come first, then the managers that are started or reloaded after them.
        SampleBoard.ReadTables();
        AllianceWarMgr.Init();
        Encounters.Instance.Reload();
        (QNetworkClient.Instance ?? Node.Kept("Line").Add<QNetworkClient>()).UserId = "1";
        // The same id as the client's UserId, so that GetLocalPlayer finds this player; the next
        // line counts on it not being null.
        PlayerMgr.Instance.UpdatePlayer("1", "Hazel");
        PlayerMgr.GetLocalPlayer()!.allianceId = OURS;
    }

    static AllianceWarDetail War(AllianceWarState state)
    {
        // Reckoned from now, so the war is 14 minutes (840,000 ms) old whenever the picture is
        // taken.
        var start = QUtility.NowMilliSec - 14 * MINUTE;
        var war = new AllianceWarDetail { template = AllianceWarHeath.MAP, startTime = start, state = state, phase = AllianceWarPhase.AllianceWarPhaseSecondRound };
        war.alliances.Add(Side(OURS, "Hazel's Hall", HOUSE_LOGO, 312));
        war.alliances.Add(Side(THEIRS, "Kiln Watch", OTHER_LOGO, 268));
        // The number drives the pattern in Place. A row whose node is not a whole number would
        // make int.Parse throw.
        foreach (var row in AllianceWarMgr.GetAllianceWarNodes(AllianceWarHeath.MAP).Values) war.nodes.Add(Place(row, int.Parse(row.node)));
        return war;
    }

    static AllianceWarAlliance Side(long id, string name, int logo, int points)
    {
        var side = new AllianceWarAlliance { allianceId = id, name = name, logo = logo };
        side.realms.Add(new() { realm = Element.FIRE, phase = AllianceWarPhase.AllianceWarPhaseSecondRound, warPoint = points, genRate = 11, generateTime = QUtility.NowMilliSec });
        return side;
    }

    static AllianceWarNode Place(ResAllianceWarNode row, int number)
    {
        // A row must name a tier that exists, as the result is used without a null check.
        var tier = AllianceWarMgr.GetAllianceWarTier(row.tier)!;
        // Food costs twice the tier, so a place of tier 3 costs 6; the rest of its worth comes
        // from the tier's row.
        var node = new AllianceWarNode
        {
            node = $"{row.node}_1", foodCost = 2 * row.tier, capturePoint = tier.capturePoint, pointGeneration = tier.pointGeneration, encounterId = tier.encounterId,
        };
        // The remainder by 3 picks the holder: 0 nobody, 1 ours, 2 theirs. Unheld places leave
        // here with no guard, shield or defender.
        if (number % 3 == 0) return node;
        // Multiples of 5 are freshly captured and shielded for one more minute. So 10 is ours and
        // shielded, 5 is theirs and shielded, and 7 is ours without a shield.
        node.state = number % 5 == 0 ? AllianceWarNodeState.AllianceWarCaptured : AllianceWarNodeState.AllianceWarNodeOwned;
        node.ownerId = number % 3 == 1 ? OURS : THEIRS;
        node.capturedTime = QUtility.NowMilliSec - MINUTE;
        node.protectTime = number % 5 == 0 ? QUtility.NowMilliSec + MINUTE : 0;
        node.guardAbilities.Add(new() { ability = tier.buff, level = 3 });
        // Power falls with the number, so the places differ: place 10 has 12,640 - 3,000 = 9,640.
        node.defenderDetail = new() { name = "Odda Cooper", power = 12_640 - 300 * number, portrait = "portrait_sign_hearth", portraitFrame = "frame_player_plain", rating = 1240 };
        return node;
    }
}
