/*
 * Holds the effect nodes of a payload and the buff tint, which is written as text and parsed on
 * demand. Text that cannot be parsed falls back to DEFAULT_COLOR.
 */
namespace Quarnel;

/// <summary>What is seen of a payload on its way and where it strikes.</summary>
public sealed class AbilityFXPackPayload : DataAsset
{
    /// <summary>No tint.</summary>
    public static readonly Vector4 DEFAULT_COLOR = Vector4.One;

    public Node? m_persistentFX, m_projectile, m_projectileHitFX, m_targetFX, m_executeFX, m_soldierHitFX;
    public string m_buffColorString = "";

    public Vector4 BuffColor => GetBuffColor();

    /// <summary>
    /// Compares the parsed value, so text that spells out the default colour also counts as no
    /// tint. Each read parses anew, and bad text warns each time.
    /// </summary>
    public bool HasBuffColor => BuffColor != DEFAULT_COLOR;

    public Vector4 GetBuffColor()
    {
        try
        {
            return QUtility.ToColor(m_buffColorString);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            Log.Warn($"Failed to parse Buff Color \"{m_buffColorString}\" in payload fx pack \"{Name}");
            return DEFAULT_COLOR;
        }
    }
}
