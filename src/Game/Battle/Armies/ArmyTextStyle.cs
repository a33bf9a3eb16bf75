/*
 * Holds the colours, sizes and duration that ArmyTexts hands to the HUD; the values set here stand
 * until Load replaces them from the configuration.
 */
namespace Quarnel;

/// <summary>How the numbers and words above all armies look.</summary>
sealed class ArmyTextStyle
{
    public const float k_absorbTextSize = 0.7f;

    public Vector4 k_buffPlusColor = new(0, 1, 0, 1);
    public Vector4 k_buffMinusColor = new(1, 0, 0, 1);
    public Vector4 k_damageColor = new(1, 1, 0.5f, 1);
    public Vector4 k_trueDamageColor = new(0.6f, 0.2f, 1, 1);
    public Vector4 k_critColor = Vector4.One;
    public Vector4 k_healColor = new(0, 1, 0, 1);
    public float k_textSize = 0.75f;
    /// <summary>
    /// Stays zero until Load takes over a DamageTextDuration, whereas the size already starts at
    /// 0.75.
    /// </summary>
    public float k_textDuration;

    public void Load(Configurations config)
    {
        // Each field's present value goes in as the fallback for its key, so the defaults above
        // live on where nothing is configured.
        k_buffPlusColor = config.GetColor("BuffPlusColor", k_buffPlusColor);
        k_buffMinusColor = config.GetColor("BuffMinusColor", k_buffMinusColor);
        k_damageColor = config.GetColor("PhysicalDamageColor", k_damageColor);
        k_trueDamageColor = config.GetColor("TrueDamageColor", k_trueDamageColor);
        k_critColor = config.GetColor("CriticalColor", k_critColor);
        k_healColor = config.GetColor("HealColor", k_healColor);
        k_textSize = config.GetFloat("DamageTextSize", k_textSize);
        k_textDuration = config.GetFloat("DamageTextDuration", k_textDuration);
    }
}
