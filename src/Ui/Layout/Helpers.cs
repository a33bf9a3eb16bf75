using System.Collections.Immutable;

namespace Quarnel.Ui;

/// <summary>Short words for helpers that many elements carry: the setting's name, the class that it adds, and the field that takes its value.</summary>
static class Helpers
{
    public readonly record struct Helper(string Name, string Class, string? Field);

    public static readonly ImmutableArray<Helper> ALL =
    [
        new("key", "GameButton", "button"),
        new("ui", "GameBasicUI", "id"),
        new("arrow", "GameBasicUI", "indicatorArrowDirection"),
        new("bounds", "GameBasicUI", "boundsScale"),
        new("sound", "GameUIPlaySound", "element"),
        new("fx", "GameButtonFx", "effectName"),
        new("texture", "UINamedTexture", "Texture"),
        new("cooldown", "UIButtonCooldown", "cooldown"),
        new("back", "UIBackButton", null),
    ];

    public static readonly ImmutableArray<string> NAMES = [.. ALL.Select(static helper => helper.Name)];
}
