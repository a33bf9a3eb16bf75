namespace Quarnel;

/// <summary>What this machine can do, found out once and remembered.</summary>
public static partial class DeviceProbe
{
    public enum MemorySizeClass { Unknown, Low, Medium, High }

    const string MEMORY_CLASS_KEY = "MemorySizeClass";

    sealed class Shared
    {
        public MemorySizeClass s_memoryClass;
        public bool? s_isGpuInstancingSupported;
    }

    static Shared S => World.State<Shared>();

    /// <summary>Pictures that the interface draws of models are that much larger or smaller.</summary>
    public static float RenderTextureSizeFactor => GameCore.Configuration.GetFloat("RenderTextureSizeFactor", 1);

    public static MemorySizeClass GetSystemMemoryClass()
    {
        if (S.s_memoryClass == MemorySizeClass.Unknown) ProbeSystemMemory();
        return S.s_memoryClass;
    }

    /// <summary>In megabytes.</summary>
    public static int GetAvailableMemory() => Device.FreeMemoryMB;

    /// <summary>The program was not installed by a store.</summary>
    public static string GetInstallerPackageName() => "";

    /// <summary>This system has none of a phone's permissions to give.</summary>
    public static bool CheckForPermission(string permission) => false;

    /// <summary>Only phones crash that way.</summary>
    public static void FixAndroidOCrash(bool showLog)
    {
        if (showLog) Log.Info("FixAndroidOCrash is not needed here.");
    }

    static void ProbeSystemMemory()
    {
        if (Settings.Int(MEMORY_CLASS_KEY) is >= 1 and <= 3 and var forced)
        {
            S.s_memoryClass = (MemorySizeClass)forced;
            Log.Info($"Forced MemorySizeClass={S.s_memoryClass}");
            return;
        }
        var (memory, config) = (GetAvailableMemory(), GameCore.Configuration);
        S.s_memoryClass = memory < config.GetInt("AvailableMemoryMedium", 400) ? MemorySizeClass.Low
            : memory < config.GetInt("AvailableMemoryHigh", 600) ? MemorySizeClass.Medium : MemorySizeClass.High;
        Log.Info($"AvailableMemory={memory} MemorySizeClass={S.s_memoryClass}");
    }
}
