namespace Quarnel.Realm;

/// <summary>What happens without being asked for. A feature that has such things adds its line.</summary>
static class Routine
{
    /// <summary>Before each message: whatever the time since the last one has brought.</summary>
    public static void CatchUp(Player player)
    {
        Production.CatchUp(player);
        player.ForgetNews();        // the client counts that itself
        Quests.Refresh(player);
        Missions.Fill(player);
        Season.CatchUp(player);
        Road.BeginDay(player);
        AwakeningTrials.DropLapsed(player);
        ArenaDay.CatchUp(player);
        PowerRanking.CatchUp(player);
        Subscriptions.CatchUp(player);
        Offers.CatchUp(player);
        PurchaseThanks.CatchUp(player);
        RoadBonus.CatchUp(player);
        Post.RemoveExpired(player);
        RobotLetters.Deliver(player);
        Visitors.AnswerCall(player);
        if (CityAnswers.IsOpen(player, BuildingType.BUILDING_TOC)) Phases.LookAround(player.Turn);      // nothing comes to younger ones, whose start need not wait for the townsfolk
        HouseStray.CatchUp(player);
        Houses.Hear(player);
        Wars.Hear(player);
        player.PutNewsAside();
    }

    /// <summary>Fills in what the player's data carries but does not keep.</summary>
    public static void BeforeLoading(Turn turn)
    {
        turn.Player.Data.serverTime = (int)(turn.Second - turn.PassedSeconds);
        turn.Player.Data.gmPassTime = turn.PassedSeconds;
        turn.Player.Data.worldChannel = WorldChannels.Of(turn.Player.Data);
        turn.Player.Data.worldChannelMax = WorldChannels.Count;
        BossDrops.Settle(turn.Player, WorldBoss.DROPS);
        BossDrops.Settle(turn.Player, Raids.DROPS);
        BossDrops.Settle(turn.Player, HouseStray.DROPS);
        turn.Player.Data.dailyChallenge = Visitors.Describe(turn.Player);
        turn.Player.Data.firstPurchase = turn.Player.Find<Ledger>() is not { HasHadFirstPurchase: true };
        turn.Player.Data.hearts = turn.Player.Data.belikedTwice;      // saves from before they were told apart have only these
        foreach (var hero in turn.Player.Heroes) Artifacts.GiveTool(hero, turn.Player.NextNumber);      // of saves from before there were any
        foreach (var unit in turn.Player.Company) Growth.RenewAbilities(unit);
        TalentAnswers.TreeOf(turn);
        Holidays.FillIn(turn.Player);
        Robots.KeepPaceWith(turn.Player);
        Dungeons.Of(turn.Player);
        WheelAnswers.Describe(turn.Player);
        turn.Player.Data.mysteryChestData = BranchAnswers.ThisWeek(turn.Player);
        turn.Player.Data.timeMerchant.Clear();
        turn.Player.Data.timeMerchant.AddRange(Stalls.Visitors(turn.Player));
        DailyGifts.Prepare(turn.Player);
        TownNews.Describe(turn.Player);
        RunePresets.Of(turn.Player);
        ArenaDay.TellZone(turn.Player);
        PowerRanking.BeforeLoading(turn.Player);
        TacticsAnswers.PrepareTroops(turn.Player);
        Season.Described(turn.Player);
        turn.Player.Data.allainceWarStart = Wars.IsFighting(turn.Player);
    }

    /// <summary>What the client is told after its data, and never asks for. What the clock changes later is one of the <see cref="Phases"/>.</summary>
    public static void AfterLoading(Turn turn)
    {
        Dungeons.OpenCellar(turn.Player);
        TutorialAnswers.TellLessons(turn);
        Favourites.Tell(turn);
        if (AwakeningTrials.Heroes(turn.Player).Any()) AwakeningTrials.Tell(turn.Player);
        Post.Remind(turn.Player);
        WheelAnswers.TellWonCards(turn.Player);
        Season.Remind(turn.Player);
        Treasure.Announce(turn.Player);
        Phases.TellAll(turn.Player);
    }
}
