/*
 * Greys icons by giving a picture one of three materials, chosen by state. Each family of icons
 * has its array in the shared S, loaded at first use and then kept.
 */
namespace Quarnel;

public static partial class UIUtility
{
    sealed partial class Shared { public Material?[]? s_matIcons, s_unitMatIcons, s_spellMatIcons; }

    /// <param name="state">0 = there, 1 = half way, 2 = locked, claimed or out of reach.</param>
    public static void SetIconGray(Picture? picture, int state) => SetMaterial(picture, S.s_matIcons ??= LoadStates("MatIcon"), state);

    /// <summary>
    /// Spells use these materials too, by way of SetUnitIconGray.
    /// </summary>
    public static void SetArtifactIconGray(Picture? picture, int state) => SetMaterial(picture, S.s_spellMatIcons ??= LoadStates("spellIcon"), state);

    public static void SetUnitIconGray(Picture? picture, int state, UnitClass unitClass)
    {
        // Heroes and troops have their own materials; every other class, structures included,
        // takes the artifact ones.
        if (unitClass is UnitClass.HERO or UnitClass.TROOP) SetMaterial(picture, S.s_unitMatIcons ??= LoadStates("unitIcon"), state);
        else SetArtifactIconGray(picture, state);
    }

    public static void SetUnitIconGray(Node? transform, int state, UnitClass unitClass) => SetUnitIconGray(transform.OrNone()?.Get<Picture>(), state, unitClass);

    /// <summary>
    /// The order is the meaning of the state: 0 finds Normal, 1 Desaturated, 2 Gray.
    /// </summary>
    static Material?[] LoadStates(string icons) =>
        [BuiltIn.Load<Material>(icons + "Normal"), BuiltIn.Load<Material>(icons + "Desaturated"), BuiltIn.Load<Material>(icons + "Gray")];

    static void SetMaterial(Picture? picture, Material?[] states, int state)
    {
        // A state of -1 or 3 leaves the picture's material as it is.
        if (picture != null && state >= 0 && state < states.Length) picture.Material = states[state];
    }
}
