/*
 * Recommends a quality level for this machine. A usable entry in the table of known devices
 * decides alone; otherwise four measured values are held against limits from the configuration.
 * One weak value is enough for Low, while High takes several good ones, and the rest is Medium.
 * Each outcome is logged with its reason.
 */
namespace Quarnel;

public static partial class DeviceProbe
{
    /// <summary>The quality with which a player should begin: as the table of known devices says, else as the machine measures.</summary>
    public static GameQualities.QualityLevel ProbeQualityLevel() => FindPredefinedLevel() ?? MeasureLevel();

    static GameQualities.QualityLevel? FindPredefinedLevel()
    {
        // An unknown model and an empty quality both answer null, which sends ProbeQualityLevel on
        // to measuring.
        if (DeviceMgr.GetModel(Device.Model) is not { quality.Length: > 0 } known) return null;
        // The case of the letters counts: "High" is a level, "high" is not and ends in the warning
        // below.
        if (Enum.TryParse(known.quality, out GameQualities.QualityLevel level))
        {
            Log.Info($"ProbeQualityLevel: use quality \"{known.quality}\" for predefined device model \"{Device.Model}\".");
            return level;
        }
        Log.Warn($"ProbeQualityLevel: invalid quality level \"{known.quality}\" for model \"{Device.Model}\": there is no such level");
        return null;
    }

    static GameQualities.QualityLevel MeasureLevel()
    {
        Log.Info($"ProbeQualityLevel: systemMemorySize={Device.MemoryMB} processorCount={Device.Processors} graphicsMemorySize={Device.GraphicsMB} "
            + $"graphicsShaderLevel={Device.ShaderLevel} processorFrequency={Device.ProcessorMHz}");
        // The numbers are defaults. The name is part of the configuration key, as in
        // "ProbeQualityLevelSystemMemorySizeLow", so renaming one here cuts it off from its
        // configured limits.
        ReadOnlySpan<(string Name, int Value, int Low, int High)> specs =
        [
            ("SystemMemorySize", Device.MemoryMB, 1250, 3000),
            ("GraphicsMemorySize", Device.GraphicsMB, 500, 1500),
            ("GraphicsShaderLevel", Device.ShaderLevel, 25, 50),
            ("ProcessorFrequency", Device.ProcessorMHz, 1100, 2000),
        ];
        var (config, good) = (GameCore.Configuration, 0);
        foreach (var (name, value, low, high) in specs)
        {
            if (value < 1) continue;        // unknown
            var (lowLimit, highLimit) = (config.GetInt($"ProbeQualityLevel{name}Low", low), config.GetInt($"ProbeQualityLevel{name}High", high));
            // Both limits belong to the outer classes: by the defaults, memory of 1250 is already
            // low and 3000 already good, while 2000 is neither. A low value ends the search at
            // once, whatever was good before.
            if (value <= lowLimit)
            {
                Log.Info($"ProbeQualityLevel: use quality \"Low\", {name} {value} <= {lowLimit}");
                return GameQualities.QualityLevel.Low;
            }
            if (value < highLimit) continue;
            Log.Info($"ProbeQualityLevel: good spec, {name} {value} >= {highLimit}");
            good++;
        }
        // By the defaults, memory 4000, graphics memory 2000, shader level 45 and 1800 MHz make
        // two good specs, which is enough for High. With graphics memory 1000 there is only one,
        // so it is Medium.
        var needed = config.GetInt("ProbeQualityLevelGoodSpecsCount", 2);
        var level = good >= needed ? GameQualities.QualityLevel.High : GameQualities.QualityLevel.Medium;
        Log.Info(good >= needed ? $"ProbeQualityLevel: use quality \"High\", {good} good specs >= {needed}" : "ProbeQualityLevel: use default quality \"Medium\"");
        return level;
    }
}
