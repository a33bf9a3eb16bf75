/*
 * Picks a value by the screen's diagonal. Ranges and values are parallel lists: the first range
 * that holds the size gives the value at its index. The choice is made at the first read and kept,
 * so later changes show only after Refresh.
 */
namespace Quarnel;

/// <summary>Screen diagonals in inches between two ends, in either order; the ends don't count.</summary>
public sealed class PlatformResolutionRange
{
    public float left, right;

    /// <summary>
    /// The product is negative only strictly between the ends: for 4 and 7, 5 gives -1 * 2 = -2,
    /// but 7 gives 0.
    /// </summary>
    public bool InRange(float v) => (left - v) * (right - v) < 0;
}

/// <summary>A value that depends on the screen's size.</summary>
public class PlatformBase<T>
{
    public T defaultValue = default!;
    public List<PlatformResolutionRange> platformConfigs = [];
    public List<T> platformConfigsValues = [];

    bool m_isInited;
    T m_platformValue = default!;

    public T Value
    {
        get
        {
            Init(force: false);
            return m_platformValue;
        }
    }

    public void ConfigPlatform(List<PlatformResolutionRange> ranges) => platformConfigs = ranges;

    public void ConfigValues(T value_default, List<T> values) => (defaultValue, platformConfigsValues) = (value_default, values);

    public void Refresh() => Init(force: true);

    public void Init(bool force)
    {
        if (m_isInited && !force) return;
        m_isInited = true;
        // Lists of unequal length can't be paired, so the default is taken.
        var index = platformConfigs.Count == platformConfigsValues.Count ? platformConfigs.FindIndex(range => range.InRange(ResolutionSelector.DeviceSizeInch)) : -1;
        m_platformValue = index < 0 ? defaultValue : platformConfigsValues[index];
    }
}

public sealed class PlatformFloat : PlatformBase<float>;
