namespace Quarnel;

/// <summary>How much health lies between two marks of a bar.</summary>
public sealed class UIHPBarMeterMarkerConfig
{
    public sealed class MarkerConfig
    {
        public float unitHP = 1000;

        /// <summary>The most health that it serves; 0 = any.</summary>
        public int maxHP;
    }

    /// <summary>By rising health.</summary>
    public List<MarkerConfig> markers = [];
    public float screenPixelMin = 1;

    public MarkerConfig? MarkerFor(int health)
    {
        foreach (var marker in markers)
            if (marker.maxHP <= 0 || marker.maxHP >= health) return marker;
        return markers.LastOrDefault();
    }
}
