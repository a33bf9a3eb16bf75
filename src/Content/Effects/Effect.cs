namespace Quarnel.Content.Effects;

/// <summary>An effect as written in effects.txt: each line is a burst of pieces or another effect.</summary>
sealed record Effect(string Name, string Paint, bool Loops, float Seconds, IReadOnlyList<string> Lines);

/// <summary>What an ability or its payload shows at which moment: an effect for each slot, as "heal:tide".</summary>
sealed record EffectPack(string Name, IReadOnlyDictionary<string, string[]> Slots)
{
    public bool IsForAbility => Name.StartsWith("FXA_");
    public IEnumerable<string> Effects => Slots.Where(slot => slot.Key is not ("shake" or "zoom" or "tint")).Select(slot => slot.Value[0]);
}
