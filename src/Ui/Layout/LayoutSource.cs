using System.Reflection;

namespace Quarnel.Ui;

/// <summary>The layout texts and the classes of one assembly.</summary>
sealed class LayoutSource
{
    /// <summary>Written into the assembly by the build: the folder from which the names of its layout texts count.</summary>
    const string ROOT = "LayoutRoot";

    readonly Assembly m_assembly;

    public LayoutSource(Assembly assembly)
    {
        m_assembly = assembly;
        Root = assembly.GetCustomAttributes<AssemblyMetadataAttribute>().FirstOrDefault(static a => a.Key == ROOT)?.Value ?? "";
        var resources = assembly.GetManifestResourceNames();
        Files = [.. resources.Where(static name => name.EndsWith(".xml", StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
        Classes = [.. assembly.GetTypes().Where(static t => t.IsAssignableTo(typeof(Component)) && !t.IsAbstract && !t.IsGenericType)];
    }

    public Assembly Assembly => m_assembly;
    public string Root { get; }
    public string[] Files { get; }
    public Type[] Classes { get; }

    /// <summary>The text as it stands in a folder now, else as it was built in.</summary>
    public string Read(string file, string? folder)
    {
        var saved = Path.Combine(folder ?? "", file);
        if (folder is not null && File.Exists(saved)) return File.ReadAllText(saved);
        using var reader = new StreamReader(m_assembly.GetManifestResourceStream(file)!);
        return reader.ReadToEnd();
    }
}
