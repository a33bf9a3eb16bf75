/*
 * Decides which TroopSounds are heard for a number of soldiers. TroopMovementSound adds layers as
 * the number grows, while TroopAttackSound picks a single loop and lets the others fade.
 * SetTroopCount only starts and stops; the volumes move in Update, which TroopMovementSoundMgr
 * calls at every fixed step.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>The tread of soldiers, in up to three layers.</summary>
public sealed class TroopMovementSound
{
    /// <summary>
    /// Ordered from small to large, as SetTroopCount starts layers from the front.
    /// </summary>
    readonly TroopSound[] m_layers;

    /// <summary>
    /// For infantry and "_troopmove_" the first name is "fx_infantry_troopmove_small".
    /// </summary>
    public TroopMovementSound(Node obj, UnitType type, string baseName) =>
        m_layers = [.. new[] { "small", "medium", "large" }.Select(size => new TroopSound(obj, $"fx_{TroopAttackSound.GetUnitTypeLower(type)}{baseName}{size}", "Movement"))];

    public void SetTroopCount(int count)
    {
        // "medium" gives 2, so small and medium sound together and large fades; an unlisted size
        // silences all three.
        var layers = CombatMgr.GetArmySoundSize(count) switch { "small" => 1, "medium" => 2, "large" => 3, _ => 0 };
        for (var i = 0; i < m_layers.Length; i++)
            if (i < layers) m_layers[i].Start();
            else m_layers[i].Stop();
    }

    public void Stop()
    {
        foreach (var layer in m_layers) layer.Stop();
    }

    public void Update()
    {
        foreach (var layer in m_layers) layer.Update();
    }
}

/// <summary>The clash of arms, one loop for each size of the fight.</summary>
public sealed class TroopAttackSound
{
    /// <summary>
    /// Ordered by size, and m_troopSounds follows the same order, so an index found in one fits the
    /// other.
    /// </summary>
    static readonly ImmutableArray<string> m_key = ["single", "tiny", "small", "medium", "large"];

    readonly List<TroopSound> m_troopSounds = [];

    public TroopAttackSound(Node obj, UnitType unitType, string baseName)
    {
        var prefix = $"fx_{GetUnitTypeLower(unitType)}{baseName}";
        foreach (var size in m_key)
            m_troopSounds.Add(new(obj, prefix + size, unitType == UnitType.UNIT_ARCHER ? "ArcherTroopAttack" : "InfantryTroopAttack"));
    }

    /// <summary>"infantry", "archer".</summary>
    public static string GetUnitTypeLower(UnitType type) => type.ToString()["UNIT_".Length..].ToLowerInvariant();

    /// <summary>Lets the loop of the fitting size sound; where that has no recording, the next greater one.</summary>
    public void SetTroopCount(int count)
    {
        var chosen = Choose(CombatMgr.GetArmySoundSizeForAttack(count));
        // Each sound is told on every call; TroopSound ignores what doesn't change its state.
        foreach (var sound in m_troopSounds)
            if (sound == chosen && count > 0) sound.Start();
            else sound.Stop();
    }

    TroopSound? Choose(string size)
    {
        // "small" is at 2, so small, medium and large are tried in turn. If none of them exists,
        // or the size is unknown, the greatest existing loop is taken, perhaps "tiny". With no
        // loop at all the result is null and nothing starts.
        var at = m_key.IndexOf(size);
        if (at >= 0) at = m_troopSounds.FindIndex(at, static sound => sound.IsExist);
        return at >= 0 ? m_troopSounds[at] : m_troopSounds.FindLast(static sound => sound.IsExist);
    }

    public void Stop()
    {
        foreach (var sound in m_troopSounds) sound.Stop();
    }

    public void Update()
    {
        foreach (var sound in m_troopSounds) sound.Update();
    }
}
