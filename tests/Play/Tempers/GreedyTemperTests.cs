/*
 * Plays a spender who holds nothing back. While IsPatient holds, the gem reserve, the choice of
 * offers and the care of the town are those of the base class; otherwise the reserve is zero and a
 * round of habits replaces the usual care. The habits for feeding and raising units share
 * AtTheLongTable, which opens the temple and runs them for heroes, then for troops.
 */
namespace Quarnel.Tests;

/// <summary>He takes what glows, says yes to everything, and keeps nothing.</summary>
public sealed class GreedyTemperTests : Temper
{
    const int TOUCHES = 50;

    [Fact(Explicit = true)]
    public void Whoever_keeps_nothing()
    {
        Game.Start();
        Live();
    }

    protected override int Pause => 4;

    protected override int SpareGems => IsPatient ? base.SpareGems : 0;

    /// <summary>
    /// An offer without Info is refused; otherwise it only has to be unsold and pass the price
    /// check.
    /// </summary>
    protected override bool IsWorthIt(UIStoreItem offer) =>
        IsPatient ? base.IsWorthIt(offer) : offer.Info is { IsSoldOut: false } info && UIStoreItem.CheckForPrice(info.currencyType, info.price);

    /// <summary>Whoever glows is clicked, in the opening too.</summary>
    protected override void Act()
    {
        if (CombatMgr.Instance is not { IsInCombat: true } || IsLed)
        {
            Obey();
            return;
        }
        NoteBattle();
        Strike();
    }

    protected override void LookAfterTheTown()
    {
        if (IsPatient)
        {
            base.LookAfterTheTown();
            return;
        }
        foreach (var habit in (Action[])[TakeTheGift, ClaimTasks, OpenChests, GoShopping, FeedTheWeakest, RaiseStars, TouchEverythingNew])
        {
            // Asked before each habit, so that once he is led, the remaining habits are dropped
            // for this round.
            if (IsLed) return;
            habit();
            ComeHome();
        }
    }

    void TouchEverythingNew() => Fiddle(TOUCHES);

    void FeedTheWeakest() => AtTheLongTable(kind =>
    {
        var weakest = Company(kind).OrderBy(Realm.Growth.Power).First().id;
        if (Choose(weakest)) GiveAllMeals(weakest);
    });

    /// <summary>To whoever can have one, for the first who stand in the list, whoever that is.</summary>
    void RaiseStars() => AtTheLongTable(kind =>
    {
        // The order of the conditions matters: Choose and Tap act on the screen, so they run only
        // for a unit that exists and has reached the level cap of its star.
        foreach (var id in Fighters(kind))
            if (HeroMgr.GetMemHero(id) is { } unit && unit.level >= Realm.Growth.LevelCap(unit.star) && Choose(id) && Tap("btnStarUp", patience: 8)) GiveAwayOthers(unit);
    });

    void GiveAwayOthers(MemHero unit)
    {
        Game.Step(20);
        // Copied before anything is given away, since the note below finds the lost units by
        // comparing this list with the company afterwards.
        var before = Company(UnitClass.UC_NONE).Select(static other => other.id).ToList();
        // As many rows as the unit has stars: for three stars, the first three in the list.
        foreach (var other in All<UIHeroInventoryListItem>().Take(unit.star)) Tap(other.Node);
        if (Tap("buttonConfirm", patience: 8)) Game.Step(20);
        if (GameUI.IsPrompting) Agree();
        Game.UntilAnswered();
        Game.Step(60);
        Note($"  {unit.id} had {unit.star} stars and has {HeroMgr.GetMemHero(unit.id)?.star}; gone are {string.Join(" ", before.Except(Company(UnitClass.UC_NONE).Select(static other => other.id)))}");
        CloseDialogs();
        Tap("buttonClose", patience: 0);
    }

    void AtTheLongTable(Action<UnitClass> act)
    {
        if (!Enter(BuildingType.BUILDING_HEROTEMPLE, "Hero")) return;
        act(UnitClass.HERO);
        if (Tap("unitTroopOff")) act(UnitClass.TROOP);
    }

    bool Choose(string id)
    {
        Game.Step(20);
        // False means that the unit's button could not be tapped, and callers then leave that unit
        // alone.
        var isChosen = Tap(UIHeroSelectItem.BUTTON + id, patience: 8);
        Game.Step(20);
        return isChosen;
    }
}
