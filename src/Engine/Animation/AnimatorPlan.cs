/*
 * Resolves the names in an asset's layers once, so that playing compares numbers instead of
 * strings. The constructor reads every layer, and Number gives each parameter a slot in one list
 * that all layers share. Animators size their value arrays by Parameters and index them by slot,
 * so the list must not grow after construction.
 */
namespace Quarnel.Engine;

/// <summary>An asset's states with all names turned into numbers, made once for every animator that plays them.</summary>
sealed class AnimatorPlan
{
    public sealed record Layer(AnimatorLayer Source, State[] States, Way[] FromAny);
    public sealed record State(AnimatorState Source, int Hash, Way[] Ways, int SpeedBy);
    public sealed record Way(AnimatorWay Source, int To, Question[] When);
    public readonly record struct Question(int Parameter, AnimatorTest Test, float Value);

    readonly List<int> m_parameters = [];

    public AnimatorPlan(AnimatorLayer[] layers) => Layers = [.. layers.Select(Read)];

    public Layer[] Layers { get; }
    public int Parameters => m_parameters.Count;

    /// <summary>-1 when nothing asks for that parameter.</summary>
    public int Parameter(int hash)
    {
        for (var i = 0; i < m_parameters.Count; i++) if (m_parameters[i] == hash) return i;
        return -1;
    }

    Layer Read(AnimatorLayer layer) =>
        new(layer, [.. layer.States.Select(state => Read(layer, state))], [.. layer.FromAny.Select(way => Read(layer, way))]);

    /// <summary>
    /// A SpeedBy of -1 means that no parameter changes the speed.
    /// </summary>
    State Read(AnimatorLayer layer, AnimatorState state) =>
        new(state, Animator.Hash(state.Name), [.. state.Ways.Select(way => Read(layer, way))], state.SpeedBy is { } by ? Number(by) : -1);

    Way Read(AnimatorLayer layer, AnimatorWay way)
    {
        // An index within this layer only; of two states with the same name the first is found.
        var to = Array.FindIndex(layer.States, state => state.Name == way.To);
        if (to < 0) throw new ArgumentException($"An animator's way leads to \"{way.To}\", which is no state of its layer.");
        return new(way, to, [.. way.When.Select(c => new Question(Number(c.Parameter), c.Test, c.Value))]);
    }

    /// <summary>
    /// Asked for "run", "jump" and "run" again, a new plan answers 0, 1 and 0.
    /// </summary>
    int Number(string parameter)
    {
        var hash = Animator.Hash(parameter);
        if (Parameter(hash) < 0) m_parameters.Add(hash);
        return Parameter(hash);
    }
}
