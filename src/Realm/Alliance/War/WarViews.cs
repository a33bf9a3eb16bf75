/*
 * Turns the stored war into the messages that the client reads. Summary fetches the war through
 * Wars.Of, which catches it up; Detail, Sides, Realm and Node take a War as it is and expect that
 * to have been done. Points, rates and phases come from WarCourse, so the client sees the numbers
 * that the war is played by. Node also writes, since it weathers the place before showing it.
 */
namespace Quarnel.Realm;

/// <summary>The war as the client is told of it.</summary>
static class WarViews
{
    const string FORTIFIED_SLOT = "Buff";

    /// <summary>For the war tab.</summary>
    public static AllianceWarInfo Summary(Turn turn, House house)
    {
        var war = Wars.Of(turn, house.Id);
        var info = new AllianceWarInfo { rating = Wars.StandingOf(turn, house.Id).Rating };
        if (war is not null)
        {
            info.allianceWarId = war.Id;
            info.state = war.IsOn ? AllianceWarState.AllianceWarInProcess : AllianceWarState.AllianceWarFinished;
            info.startTime = war.Start;
            info.alliances.AddRange(Sides(turn, war));
            if (!war.IsOn) info.guardTime = Wars.RestUntil(war);
        }
        // Opponents are listed when the house may declare: not during a war and not while it
        // rests. Without an earlier war RestUntil gives 0 and the list is made.
        if (war is { IsOn: true } || Wars.RestUntil(war) > turn.Millisecond) return info;
        var opponents = Wars.Opponents(turn, house);
        var target = Wars.BonusTarget(turn, opponents);
        info.warOpponents.AddRange(opponents.Select(other => new AllianceWarOpponentInfo
        {
            allianceId = other.Id, name = other.Name, logo = other.Logo, rating = Wars.StandingOf(turn, other.Id).Rating, power = HouseViews.PowerOf(turn, other),
            bonusTarget = other == target,
        }));
        return info;
    }

    public static AllianceWarDetail Detail(Turn turn, War war, Player reader)
    {
        var detail = new AllianceWarDetail
        {
            template = Wars.MAP, startTime = war.Start, state = war.IsOn ? AllianceWarState.AllianceWarInProcess : AllianceWarState.AllianceWarFinished,
            phase = WarCourse.PhaseOf(war), endTime = WarCourse.TimeOf(war, WarCourse.EndMinute),
        };
        detail.alliances.AddRange(Sides(turn, war));
        detail.nodes.AddRange(war.Places.Select(place => Node(turn, war, place, reader)));
        return detail;
    }

    /// <summary>
    /// The sequence is lazy, so the messages are built when a caller runs through it, and built
    /// again if it does so twice.
    /// </summary>
    public static IEnumerable<AllianceWarAlliance> Sides(Turn turn, War war) => war.Sides.Select(side =>
    {
        var house = Houses.Glance(turn, side.House);
        var told = new AllianceWarAlliance
        {
            allianceId = side.House, name = house?.Name, logo = house?.Logo ?? 0, warPoint = side.Total, win = war.Winner == side.House, winBonus = side.Bonus,
        };
        // A round's points go on in the next, and the client may come to it a moment before the realm tells.
        for (var phase = WarCourse.PhaseOf(war); phase <= AllianceWarPhase.AllianceWarPhaseThirdRound; phase++)
            for (var element = Element.FIRE; element <= Element.VOID; element++)
            {
                // Made anew for each phase because the phase is then overwritten; one shared
                // object would show the last phase in every entry. In the second round an element
                // is told twice, for rounds two and three, with the same points.
                var realm = Realm(war, side, element);
                realm.phase = phase;
                told.realms.Add(realm);
            }
        return told;
    });

    /// <summary>
    /// The points are those of the last minute passed, and generateTime is that minute's time, so
    /// the two belong together. The rate is 0 outside the fighting, even if places are held.
    /// </summary>
    public static AllianceWarRealm Realm(War war, WarSide side, Element element) => new()
    {
        realm = element, phase = WarCourse.PhaseOf(war), warPoint = side.Points[(int)element], generateTime = WarCourse.TimeOf(war, war.Minute),
        genRate = WarCourse.IsFighting(war) ? WarCourse.RateOf(war, side, element) : 0,
    };

    /// <param name="withTeam">Names those who stand there, which takes a while.</param>
    public static AllianceWarNode Node(Turn turn, War war, WarPlace place, Player reader, bool withTeam = false)
    {
        var tier = Wars.TierOf(place);
        // Once the war is over time stands still at its End, so fortifications stop decaying and
        // shields are judged as they were then.
        var time = Math.Min(turn.Millisecond, war.IsOn ? long.MaxValue : war.End);
        // Has to come before WorthOf, HasBounty and Fort are read below, as all three depend on
        // the weathered level.
        WarCourse.Weather(place, time);
        var node = new AllianceWarNode
        {
            node = war.SlotOf(place), ownerId = place.Owner, encounterId = tier["Encounter ID"], foodCost = WarBattle.FOOD_A_TIER * tier.Int("Tier"), pointSlot = 0,
            capturePoint = WarCourse.WorthOf(place), pointGeneration = place.Owner != 0 && place.Defender == "" ? 0 : tier.Int("Point Generation"),
            capturedCount = place.Captures, defendedCount = place.Held, defensePoint = place.HeldPoints, bounty = WarCourse.HasBounty(place),
            ongoingBattle = WarBattle.AttacksOn(place, time),
        };
        // A place without an owner has no capture time, shield or defender to tell, so the rest
        // stays unset.
        if (place.Owner == 0) return node;
        node.state = place.ShieldedUntil > time ? AllianceWarNodeState.AllianceWarCaptured : AllianceWarNodeState.AllianceWarNodeOwned;
        node.capturedTime = place.Captured;
        node.protectTime = place.ShieldedUntil;
        node.defenderId = place.Defender;
        node.guardAbilities.Add(new() { ability = tier[FORTIFIED_SLOT], level = place.Fort });
        // The stored line-up goes back to the defender himself; other readers get the general
        // detail below.
        if (place.Defender == reader.Id) node.defenderInfo = place.Defence;
        node.defenderDetail = DefenderOf(turn, place);
        if (withTeam) node.defenderDetail.heroes.AddRange(WarBattle.DefendersOf(turn, place).Select(InfoOf));
        return node;
    }

    static AllianceWarDefenderDetail DefenderOf(Turn turn, WarPlace place)
    {
        var detail = new AllianceWarDefenderDetail { power = place.Power };
        if (place.Defender == "")
        {
            // With no defender the neighbours stand there: the house lends its name, and the first
            // unit of the tier's encounter lends its portrait.
            detail.name = Houses.Glance(turn, place.Owner)?.Name;
            detail.portrait = Design.Row("HeroDef", Lineup.RowsOf(Wars.TierOf(place)["Encounter ID"]).First()["Unit ID"], "Identifier")["Portrait"];
            return detail;
        }
        // A defender whose name cannot be found is shown by power alone.
        if (Names.Of(turn, place.Defender) is not { } name) return detail;
        detail.name = name.userName;
        detail.portrait = name.portrait;
        detail.portraitFrame = name.portraitFrame;
        // A robot's rating is the best on its card. For others the id is parsed as a player number
        // and the best arena rating is taken, or 0 if there is none.
        detail.rating = Robots.Card(turn, place.Defender)?.Ratings.Max() ?? turn.Look(long.Parse(place.Defender)).pvpChapters.Select(static arena => arena.rating).DefaultIfEmpty().Max();
        return detail;
    }

    static HeroInfo InfoOf(BattleHero fighter)
    {
        // The fighter must carry its memHero, from which nearly all of the message is read.
        var unit = fighter.memHero!;
        return new()
        {
            id = unit.id, level = unit.level, star = unit.star, skinSlot = unit.skinSlot, row = fighter.row, col = fighter.column, power = unit.power,
            awakening = unit.awakening, mainAbilityLv = unit.abilities.Find(static ability => ability.slot == (int)AbilitySlot.AS_Active)?.level ?? 0,
        };
    }
}
