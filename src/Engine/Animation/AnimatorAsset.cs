namespace Quarnel.Engine;

/// <summary>What an animator plays when: layers of states, and the clips by the names that the states use.</summary>
public class AnimatorAsset : Asset
{
    public virtual AnimatorLayer[] Layers { get; init; } = [];

    /// <summary>This asset's own clips by name.</summary>
    public Dictionary<string, AnimationClip> Clips { get; } = [];

    public virtual AnimationClip? Clip(string name) => Clips.GetValueOrDefault(name);

    internal virtual AnimatorPlan Plan => field ??= new(Layers);
}

/// <summary>The states of another asset with clips of its own; what it lacks it takes from there.</summary>
public sealed class AnimatorOverride(AnimatorAsset source) : AnimatorAsset
{
    public AnimatorAsset Source { get; } = source;
    public override AnimatorLayer[] Layers => Source.Layers;
    internal override AnimatorPlan Plan => Source.Plan;

    public override AnimationClip? Clip(string name) => base.Clip(name) ?? Source.Clip(name);
}

/// <summary>States of which one plays at a time. The first one is the start; a later layer covers the earlier ones.</summary>
public sealed class AnimatorLayer(params AnimatorState[] states)
{
    public AnimatorState[] States { get; } = states;

    /// <summary>Ways that lead on from every state; they are looked at before the state's own.</summary>
    public AnimatorWay[] FromAny { get; init; } = [];

    public float Weight { get; init; } = 1;

    /// <summary>The layer moves these bones and all below them; none means the whole figure.</summary>
    public string[] Bones { get; init; } = [];
}

public sealed class AnimatorState(string name, string clip, params AnimatorWay[] ways)
{
    public string Name { get; } = name;
    public string Clip { get; } = clip;

    /// <summary>The first whose conditions hold is taken.</summary>
    public AnimatorWay[] Ways { get; } = ways;

    public float Speed { get; init; } = 1;

    /// <summary>A number parameter that multiplies the speed.</summary>
    public string? SpeedBy { get; init; }

    /// <summary>Each animator gets its own.</summary>
    public Func<StateHook>[] Hooks { get; init; } = [];
}

/// <summary>Leads from one state to another once all its conditions hold.</summary>
public sealed class AnimatorWay(string to, params AnimatorCondition[] when)
{
    public string To { get; } = to;
    public AnimatorCondition[] When { get; } = when;

    /// <summary>How much of the clip has to be over, 1 = all of it; 0 does not wait.</summary>
    public float After { get; init; }

    /// <summary>Seconds in which the old pose gives way to the new state's.</summary>
    public float Fade { get; init; } = 0.12f;

    /// <summary>Taken even while the figure is in that state: it begins anew.</summary>
    public bool ToItself { get; init; }
}

public enum AnimatorTest : byte { Set, NotSet, Above, Below }

/// <summary>Asks a parameter. A trigger that helped a way to be taken is used up.</summary>
public readonly record struct AnimatorCondition(string Parameter, AnimatorTest Test = AnimatorTest.Set, float Value = 0)
{
    public static implicit operator AnimatorCondition(string parameter) => new(parameter);
}
