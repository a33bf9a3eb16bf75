namespace Quarnel.Ui;

/// <summary>A field that holds the child of that path, "info/hero_frame", below its component's node.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PathAttribute(string path) : Attribute
{
    public string Path => path;
}
