using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>Builds bundles as the game's content is built, carries some with the program and offers others on a server.</summary>
public sealed class AssetServer : IDisposable
{
    public const string ADDRESS = "http://assets";

    readonly string m_folder = Directory.CreateTempSubdirectory("quarnel").FullName;
    Dictionary<string, byte[]> m_files = [];

    /// <summary>May answer in the server's place.</summary>
    public Func<string, HttpReply?> Fault { get; set; } = _ => null;

    /// <summary>The files that were asked for since the last look.</summary>
    public List<string> Asked { get; } = [];

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    /// <summary>Texts by "bundle/name".</summary>
    public void Carry(World world, Dictionary<string, string> texts) => CarryJobs(world, texts.Select(Job));

    public void CarryJobs(World world, IEnumerable<ContentJob> jobs)
    {
        foreach (var (name, content) in Build("carried", jobs)) world.Package.Write(name, content);
        BuiltContent.Offer();
    }

    public void Offer(World world, Dictionary<string, string> texts)
    {
        m_files = Build("offered", texts.Select(Job));
        world.Http = new FunctionTransport(Answer);
    }

    Dictionary<string, byte[]> Build(string name, IEnumerable<ContentJob> jobs)
    {
        var folder = Path.Combine(m_folder, name);
        new ContentBuilder(folder, jobs.Append(Job(new("builtin/nothing", "")))).Build();
        return Directory.EnumerateFiles(ContentBuilder.BundlesIn(folder)).ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);
    }

    static ContentJob Job(KeyValuePair<string, string> text)
    {
        var (bundle, name) = (text.Key.Split('/')[0], text.Key.Split('/')[1]);
        return new(bundle, name, _ => new TextAsset(text.Value)) { Code = "Building", Inputs = text.Value };
    }

    HttpReply Answer(HttpRequest request)
    {
        var file = request.Address.Split('?')[0].Split('/')[^1];
        Asked.Add(file);
        return Fault(file) ?? (m_files.TryGetValue(file, out var content) ? new(200, content) : new(404, []));
    }

    /// <summary>A file as the server has it, for faults to damage.</summary>
    public byte[] this[string file] => m_files[file];
}
