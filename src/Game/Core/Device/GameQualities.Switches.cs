/*
 * Reads the QualitySwitch sheet into per-level flags, held in World state by row name. The loader
 * empties and refills the table; a lookup then gives the row, or null, on which the caller uses
 * its own rule.
 */
namespace Quarnel;

public sealed partial class GameQualities
{
    /// <summary>At which levels something in the scenes is shown.</summary>
    public sealed class SwitchInfo
    {
        public string name = "";
        public bool[] enabled = new bool[(int)QualityLevel.Unknown];

        /// <summary>
        /// The array has 4 places, Low to Ultra, so Unknown (4) falls outside it and answers false
        /// instead of throwing.
        /// </summary>
        public bool IsEnabled(QualityLevel level) => enabled.ElementAtOrDefault((int)level);
    }

    public static SwitchInfo? GetSwitchInfo(string key) => key == "" ? null : S.s_switches.GetValueOrDefault(key);

    public static void LoadSwitchInfo()
    {
        S.s_switches.Clear();
        var sheet = new Spreadsheet("QualitySwitch");
        foreach (var (tab, row) in sheet.Rows)
        {
            var info = new SwitchInfo { name = sheet.GetString(tab, "Name", row, "") };
            for (var level = QualityLevel.Low; level <= QualityLevel.Ultra; level++)
            {
                info.enabled[(int)level] = sheet.GetBool(tab, level.ToString(), row, false);
                Log.Info($"QualitySwitch {info.name}_{level}={info.enabled[(int)level]}");
            }
            // Of two rows with the same name, the later one wins.
            S.s_switches[info.name] = info;
        }
    }
}
