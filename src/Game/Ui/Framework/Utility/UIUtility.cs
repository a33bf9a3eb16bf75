namespace Quarnel;

/// <summary>What every screen asks for: texts, numbers, icons, pictures, measures, effects.</summary>
public static partial class UIUtility
{
    sealed partial class Shared;

    static Shared S => World.State<Shared>();
}
