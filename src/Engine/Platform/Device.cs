using System.Runtime.InteropServices;

namespace Quarnel.Engine;

/// <summary>What the game may know of the machine. The window fills in what only it can tell.</summary>
public static class Device
{
    sealed class Shared
    {
        public string Model = RuntimeInformation.OSArchitecture.ToString();
        public string System = RuntimeInformation.OSDescription;
        public string Language = "English";
        public string Graphics = "";
        public int MemoryMB = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
        public int GraphicsMB = 1024;
        public int ShaderLevel = 50;
        public int ProcessorMHz = 2000;
        public Func<int>? MeasureFreeMB;
        public bool IsReachable = true;
        public bool MaySleep = true;
    }

    static Shared S => World.State<Shared>();

    public static string Model { get => S.Model; set => S.Model = value; }
    public static string System { get => S.System; set => S.System = value; }
    public static string Language { get => S.Language; set => S.Language = value; }
    public static string Graphics { get => S.Graphics; set => S.Graphics = value; }
    public static int MemoryMB { get => S.MemoryMB; set => S.MemoryMB = value; }
    /// <summary>As much as could be had now. Where nobody measures, all of it.</summary>
    public static int FreeMemoryMB => S.MeasureFreeMB?.Invoke() ?? MemoryMB;
    public static Func<int>? MeasureFreeMB { get => S.MeasureFreeMB; set => S.MeasureFreeMB = value; }
    public static int GraphicsMB { get => S.GraphicsMB; set => S.GraphicsMB = value; }
    /// <summary>Ten times the version of what shaders may do.</summary>
    public static int ShaderLevel { get => S.ShaderLevel; set => S.ShaderLevel = value; }
    public static int Processors => Environment.ProcessorCount;
    /// <summary>Where the system does not tell it, a usual one is assumed; so it is with the graphics memory.</summary>
    public static int ProcessorMHz { get => S.ProcessorMHz; set => S.ProcessorMHz = value; }
    /// <summary>The realm may run on this very machine, so the way there counts as open until something says otherwise.</summary>
    public static bool IsReachable { get => S.IsReachable; set => S.IsReachable = value; }
    /// <summary>Whether the screen may go dark while nobody touches it.</summary>
    public static bool MaySleep { get => S.MaySleep; set => S.MaySleep = value; }
    public static bool HasGyro => false;
}
