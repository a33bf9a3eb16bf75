/*
 * Holds named camera settings as text and turns them into numbers on request. Load fills the table
 * from the sheet, then PostProcessValues builds the two shake vectors from it, while the shake
 * times are parsed at each read.
 */
namespace Quarnel;

public sealed class CameraSettings
{
    const string TAB = "Settings";

    readonly Dictionary<string, string> m_settings = [];

    public Vector3 SmallShakeVector { get; set; }
    public Vector3 BigShakeVector { get; set; }
    public float SmallShakeTime => GetFloat("SmallShakeTime", 0);
    public float BigShakeTime => GetFloat("BigShakeTime", 0);

    public void Load()
    {
        var sheet = new Spreadsheet("CameraSettings");
        foreach (var row in sheet.RowsIn(TAB))
        {
            var name = sheet.GetString(TAB, "Name", row, "");
            if (!m_settings.TryAdd(name, sheet.GetString(TAB, "Value", row, "")))
                Log.Info($"Duplicate camera setting {name}.  Duplicate ignored.");
        }
        // Has to follow the loop, because the vectors are worked out once from the filled table.
        PostProcessValues();
    }

    public string GetString(string settingName, string defaultVal) => m_settings.GetValueOrDefault(settingName, defaultVal);

    /// <summary>
    /// A missing name and a value that isn't a number both give defaultVal. Names must match in
    /// case.
    /// </summary>
    public float GetFloat(string settingName, float defaultVal) =>
        float.TryParse(GetString(settingName, ""), out var value) ? value : defaultVal;

    /// <summary>
    /// Takes whole numbers only: a value of 1.5 gives defaultVal.
    /// </summary>
    public int GetInt(string settingName, int defaultVal) => int.TryParse(GetString(settingName, ""), out var value) ? value : defaultVal;

    void PostProcessValues()
    {
        SmallShakeVector = new(GetFloat("SmallShakeX", 0), GetFloat("SmallShakeY", 0), GetFloat("SmallShakeZ", 0));
        BigShakeVector = new(GetFloat("BigShakeX", 0), GetFloat("BigShakeY", 0), GetFloat("BigShakeZ", 0));
    }
}
