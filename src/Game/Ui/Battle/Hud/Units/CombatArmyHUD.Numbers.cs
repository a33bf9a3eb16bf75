/*
 * Queues floating texts on the printers of the HUD's layout. The Add methods pick a printer by its
 * node name; damage first passes through ApplyFormat, which turns the colour into markup by a
 * format read in Init, while heals keep their colour. Print drops the text if the unit's flag is
 * off screen, else it switches the printer on and queues the text. Update switches idle printers
 * off again.
 */
namespace Quarnel;

/// <summary>The numbers, words and signs that rise over the unit.</summary>
public sealed partial class CombatArmyHUD
{
    /// <summary>In the first three {1} is the number and {2} its colour; in the last two {0} is the number.</summary>
    sealed class Formats { public string player = "", enemyNormal = "", enemyActive = "", enemyTrue = "", enemyReflect = ""; }
    /// <summary>
    /// Shared by the HUDs. Until Init has run the formats are empty, and ApplyFormat then leaves
    /// text and colour alone.
    /// </summary>
    static Formats S => World.State<Formats>();

    /// <summary>
    /// Keeps the font size from the layout, because Print overwrites the one on the text.
    /// </summary>
    readonly record struct Printer(QHUDText Text, int BaseFontSize);

    static readonly Vector4 ABILITY_COLOR = new(1, 1, 0.5f, 1);

    /// <summary>By the names of their nodes.</summary>
    readonly Dictionary<string, Printer> m_printers = [];

    public static string EnemyTrueDamageTextFormat => S.enemyTrue;
    public static string EnemyReflectDamageTextFormat => S.enemyReflect;

    public static void Init()
    {
        var s = S;
        var config = GameCore.Configuration;
        // The defaults for player and enemyNormal fix the colour in the markup, so the caller's
        // colour shows only if a configured format uses {2}.
        s.player = config.Get("PlayerDotStyleDamageTextFormat", "{0}[FF0000]{1}");
        s.enemyNormal = config.Get("EnemyDotStyleDamageTextFormatNormal", "{0}[FFFFFF]{1}");
        s.enemyActive = config.Get("EnemyDotStyleDamageTextFormatActive", "{0}[{2}]{1}");
        s.enemyTrue = config.Get("EnemyTrueDamageTextFormat", "*{0}");
        s.enemyReflect = config.Get("EnemyReflectDamageTextFormat", "!{0}");
    }

    public void AddDefaultDamageNumber(string text, Vector4 color, float fontScale, float duration, bool isHeal) =>
        PrintBlow("DefaultDamageNumber", text, color, fontScale, duration, isHeal);

    public void AddCritDamageNumber(string text, Vector4 color, float fontScale, float duration, bool isHeal) =>
        PrintBlow("CritNumber", text, color, fontScale, duration, isHeal);

    public void AddFlankDamageNumber(string text, Vector4 color, float fontScale, float duration, bool isHeal) =>
        PrintBlow("FlankNumber", text, color, fontScale, duration, isHeal);

    public void AddActiveDamageNumber(string text, Vector4 color, float fontScale, float duration, bool isHeal, string abilityIcon)
    {
        // For a unit that is not the player's, damage ignores the colour passed in: white without
        // an icon, ABILITY_COLOR with one.
        if (!isHeal && !m_isPlayer) color = string.IsNullOrEmpty(abilityIcon) ? Vector4.One : ABILITY_COLOR;
        if (!isHeal) ApplyFormat(m_isPlayer ? S.player : S.enemyActive, ref text, ref color);
        Print("ActiveDamageNumber", text, color, fontScale, duration, abilityIcon);
    }

    public void AddDeployText(string text, Vector4 color, float fontScale, float duration) =>
        Print("DeployIndicator", text, color, fontScale, duration);

    public void AddUnitText(string text, Vector4 color, float fontScale, float duration, string icon) =>
        Print("UnitIndicator", text, color, fontScale, duration, icon);

    public void AddBuffIcon(string buffIcon, bool isNegative, float duration)
    {
        if (!m_printers.TryGetValue(isNegative ? "BuffIndicatorDOWN" : "BuffIndicatorUP", out var printer) || printer.Text == null) return;
        printer.Text.Enabled = true;
        printer.Text.Enqueue(buffIcon, Vector4.One, duration, "", "", isBuffIcon: true);
    }

    /// <summary>Printers with nothing to show are switched off, so that they cost nothing.</summary>
    public void Update()
    {
        // A text that is still visible or has more in its queue stays on; Print and AddBuffIcon
        // switch it on again before they queue.
        foreach (var (text, _) in m_printers.Values)
            if (text != null && text is { Enabled: true, IsVisible: false, IsEmpty: true }) text.Enabled = false;
    }

    /// <summary>The format colours the number by markup, so the label itself becomes white.</summary>
    static void ApplyFormat(string format, ref string text, ref Vector4 color)
    {
        if (format == "") return;
        // ABILITY_COLOR gives FFFF80, so with the default enemyActive a text of 120 becomes
        // [FFFF80]120. Channels must lie between 0 and 1, as 2 would print as the three digits
        // 1FE. Alpha is not carried over.
        var channels = Vector4.Round(color * 255);
        text = UIUtility.Format(format, "", text, $"{(int)channels.X:X2}{(int)channels.Y:X2}{(int)channels.Z:X2}");
        color = Vector4.One;
    }

    void CollectPrinters(Node hud)
    {
        foreach (var text in hud.GetAllDown<QHUDText>(inactiveToo: true))
        {
            text.Enabled = false;
            // Taken before the first print, while the font size is still the layout's. Of two
            // nodes with one name the later wins.
            m_printers[text.Node.Name] = new(text, text.FontSize);
        }
    }

    void PrintBlow(string printer, string text, Vector4 color, float fontScale, float duration, bool isHeal)
    {
        if (!isHeal) ApplyFormat(m_isPlayer ? S.player : S.enemyNormal, ref text, ref color);
        Print(printer, text, color, fontScale, duration);
    }

    void Print(string name, string text, Vector4 color, float fontScale, float duration, string icon = "")
    {
        // A name that the layout lacks drops the text silently.
        if (!m_printers.TryGetValue(name, out var printer) || !IsOnScreen()) return;
        printer.Text.Enabled = true;
        // Starts from the stored size each time: 20 at scale 1.5 gives 30, and the next text at
        // scale 1 gives 20 again, not 30.
        printer.Text.FontSize = (int)MathF.Round(printer.BaseFontSize * fontScale);
        printer.Text.Enqueue(text, color, duration, icon, "", isBuffIcon: false);
    }

    bool IsOnScreen()
    {
        if (m_troopFlagFollower == null) return false;
        // A hidden flag follows nobody, and knows only where the unit once was.
        if (!m_troopFlagFollower.IsLive) m_troopFlagFollower.UpdateNow();
        return m_troopFlagFollower.Visible;
    }
}
