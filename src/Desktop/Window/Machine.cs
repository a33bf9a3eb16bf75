using System.Globalization;
using Microsoft.Win32;
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>Tells the game what the machine can do. What no driver or system file says stays as the game assumes it.</summary>
static class Machine
{
    // In kilobytes, with what is shared with the processor: all memory of NVIDIA's and Mesa's drivers, the free memory of AMD's.
    const GLEnum ALL_MEMORY = (GLEnum)0x9048, FREE_TEXTURE_MEMORY = (GLEnum)0x87FC;

    public static void Describe(GL gl)
    {
        Device.Graphics = gl.GetStringS(StringName.Renderer);
        Device.ShaderLevel = ShaderLevel(gl.GetInteger(GLEnum.MajorVersion), gl.GetInteger(GLEnum.MinorVersion));
        var memory = GraphicsMB(gl);
        if (memory > 0) Device.GraphicsMB = memory;
        var speed = ProcessorMHz();
        if (speed > 0) Device.ProcessorMHz = speed;
        Device.MeasureFreeMB = FreeMB;
    }

    /// <summary>The collector knows the system's load, and a container's limit, as of its last run.</summary>
    static int FreeMB()
    {
        GC.Collect(0);
        var memory = GC.GetGCMemoryInfo();
        return (int)(Math.Max(0, memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) >> 20);
    }

    /// <summary>Tessellation came with OpenGL 4.0, compute shaders with 4.3.</summary>
    static int ShaderLevel(int major, int minor) => (major * 10 + minor) switch { >= 43 => 50, >= 40 => 46, _ => 40 };

    static int GraphicsMB(GL gl)
    {
        const int OWN = 0, SHARED = 2;      // each is followed by its largest free block
        Span<int> answer = stackalloc int[4];
        if (gl.IsExtensionPresent("GL_NVX_gpu_memory_info")) return gl.GetInteger(ALL_MEMORY) / 1024;
        if (gl.IsExtensionPresent("GL_ATI_meminfo")) gl.GetInteger(FREE_TEXTURE_MEMORY, answer);
        return answer[OWN] / 1024 + answer[SHARED] / 1024;
    }

    static int ProcessorMHz()
    {
        if (OperatingSystem.IsWindows()) return Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "~MHz", 0) as int? ?? 0;
        return (int)(Number("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq", "") / 1000 ?? Number("/proc/cpuinfo", "cpu MHz") ?? 0);
    }

    /// <summary>At the end of the first line that begins so.</summary>
    static float? Number(string file, string start)
    {
        try
        {
            if (!File.Exists(file)) return null;
            var line = File.ReadLines(file).FirstOrDefault(line => line.StartsWith(start, StringComparison.Ordinal));
            return float.TryParse(line?.Split(':')[^1], CultureInfo.InvariantCulture, out var number) ? number : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }
}
