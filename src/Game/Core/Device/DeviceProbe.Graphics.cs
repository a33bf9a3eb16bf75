namespace Quarnel;

public static partial class DeviceProbe
{
    const int LEAST_MEMORY = 600, LEAST_GRAPHICS_MEMORY = 200, LEAST_SHADER_LEVEL = 30;

    /// <summary>Whether many like models may be drawn in one go.</summary>
    public static bool IsGpuInstancingSupported => S.s_isGpuInstancingSupported ??= ProbeGpuInstancingSupported();

    /// <summary>Answers the kind of picture into which models are drawn; one serves with and without transparency.</summary>
    public static bool GetProperRenderTextureFormat(out TextureFormat format, bool withAlphaChannel)
    {
        format = TextureFormat.Rgba8;
        return true;
    }

    /// <summary>Whether the game can be played here at all.</summary>
    public static bool Probe() => Device.MemoryMB >= LEAST_MEMORY && Device.GraphicsMB >= LEAST_GRAPHICS_MEMORY && Device.ShaderLevel >= LEAST_SHADER_LEVEL;

    static bool ProbeGpuInstancingSupported() =>
        !IsGpuInstancingBlacklisted("GpuInstancingBlacklistGeneric", Device.Graphics)
        && Device.ShaderLevel >= GameCore.Configuration.GetInt("GpuInstancingSupportedGraphicsShaderLevel", 35);

    static bool IsGpuInstancingBlacklisted(string configKey, string deviceInfo)
    {
        var blacklist = GameCore.Configuration[configKey];
        if (blacklist == "") return false;
        var device = deviceInfo.ToLowerInvariant();
        foreach (var keyword in blacklist.Split(','))
        {
            if (!device.Contains(keyword, StringComparison.Ordinal)) continue;
            Log.Info($"GraphicsDevice \"{device}\" is {configKey} by keyword \"{keyword}\"");
            return true;
        }
        return false;
    }
}
