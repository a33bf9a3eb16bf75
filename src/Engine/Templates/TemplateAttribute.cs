namespace Quarnel.Engine;

[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public abstract class BuilderAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>
/// Marks the builder of a built-in resource. <c>static void Army(Node army)</c> fills a template that is named after the path's last part;
/// a builder without parameter answers an asset.
/// </summary>
public sealed class TemplateAttribute(string path) : BuilderAttribute(path);

/// <summary>Marks the builder of a scene: <c>static void Launcher()</c> makes its nodes at the top.</summary>
public sealed class SceneAttribute(string name) : BuilderAttribute(name);
