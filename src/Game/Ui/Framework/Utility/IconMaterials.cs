/*
 * Makes the icon materials for three families of names in three states, which differ only in
 * desaturation and brightness. The names must stay those that LoadStates in UIUtility puts
 * together, such as "MatIcon" and "Gray".
 */
namespace Quarnel;

/// <summary>How icons look in each state: as painted, half faded, and grey.</summary>
static class IconMaterials
{
    [Template("MatIconNormal")] static Material Normal() => Made(0, 0);
    [Template("MatIconDesaturated")] static Material Desaturated() => Made(0.6f, 0);
    /// <summary>
    /// The last state loses all its colour and is also darkened a little, which sets it apart from
    /// the half-faded one.
    /// </summary>
    [Template("MatIconGray")] static Material Gray() => Made(1, -0.15f);

    [Template("unitIconNormal")] static Material UnitNormal() => Made(0, 0);
    [Template("unitIconDesaturated")] static Material UnitDesaturated() => Made(0.6f, 0);
    [Template("unitIconGray")] static Material UnitGray() => Made(1, -0.15f);

    [Template("spellIconNormal")] static Material SpellNormal() => Made(0, 0);
    [Template("spellIconDesaturated")] static Material SpellDesaturated() => Made(0.6f, 0);
    [Template("spellIconGray")] static Material SpellGray() => Made(1, -0.15f);

    static Material Made(float desaturation, float brightness)
    {
        // Each template gets its own material and shader, so setting one leaves the others alone.
        var made = new Material(new Shader(Shader.INTERFACE));
        made.Set(Property.DESATURATION, desaturation);
        made.Set(Property.BRIGHTNESS, brightness);
        return made;
    }
}
