namespace Quarnel;

/// <summary>How a value of the stats prints.</summary>
public enum UIValueType { Number, Percentage, Seconds, Percent, Rate }
