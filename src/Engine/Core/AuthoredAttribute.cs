namespace Quarnel.Engine;

/// <summary>A field that is not public, yet set by layouts and templates and taken over by copies.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;
