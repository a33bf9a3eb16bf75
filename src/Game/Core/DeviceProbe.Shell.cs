/*
 * Reports high memory for every machine, without measuring anything.
 */
namespace Quarnel;

public enum MemorySizeClass { Unknown, Low, Medium, High }

public static partial class DeviceProbe
{
    public static MemorySizeClass GetSystemMemoryClass() => MemorySizeClass.High;
}
