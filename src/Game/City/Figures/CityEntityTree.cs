using static Quarnel.Engine.TreeWords;

namespace Quarnel;

/// <summary>How the city's people spend their day: they stand a while, choose a free place near by, and walk there.</summary>
static class CityEntityTree
{
    static readonly Var Self = new("Self"), SelfObj = new("SelfObj"), Point = new("Point"), Next = new("Next"), TargetTag = new("TargetTag"), MoveSpeed = new("MoveSpeed");

    [Template("CityEntity")]
    static TreeAsset Make() => new(Build);

    static TreeTask Build() => Watch(
        // a tap: stand still for a moment, then go on where it was
        When(Is("Selected")).Do(
            Set("Selected", false), Show("OneTimeIdle"), Wait(2, 3)),
        When(Is("Walking")).Do(
            Show("Walk"),
            new CityMoveToward { targetTransform = Point, speed = MoveSpeed, arriveDistance = 0.0001f, maxLookAtRotationDelta = 6 },
            Set("Walking", false)),
        When(Is("Placed")).Do(
            Show("Idle"),
            new CityVisualSyncToPoint { point = Point, target = Self, rotateTime = 0.6f },
            Wait(4, 12),
            Insist(30, Steps(Copy<Node>("Next", "Point"), new CityVisualGetNeighborPoint { nowPoint = Next }, new CityPointIsFree { point = Next })),
            new CityVisualChangePointState { target = Point },
            new CityVisualChangePointState { target = Next, occupy = SelfObj },
            Copy<Node>("Point", "Next"),
            Set("Walking", true)),
        // once, from far outside the city
        When(Not(Is("Placed"))).Do(
            new CityVisualGetPoint { tag = TargetTag, owner = SelfObj, result = Point },
            new CityVisualChangePointState { target = Point, occupy = SelfObj },
            Set("Placed", true)));

    /// <summary>A figure without moves still walks.</summary>
    static TreeTask Show(string move) => Try(new SetAnimTrigger { triggerName = move, spam = false });
}
