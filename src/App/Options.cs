using System.Runtime.CompilerServices;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>What the command line asks for.</summary>
sealed record Options(ICommand Command, IReadOnlyList<string> Rest)
{
    /// <summary>Keeps settings, cache and the realm's state.</summary>
    public string DataFolder { get; private init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Quarnel");

    /// <summary>Whether a new player is told the story and taught. Nobody watches a drive or a game without a window, so there it must be asked for.</summary>
    public bool HasIntro { get; private init; }

    /// <summary>Whoever starts a realm so lets developers change their towns by command; in the game it also shows their menu.</summary>
    public bool HasCommands { get; private init; }

    /// <summary>The scene that the game begins with; only developers want another.</summary>
    public string SceneName { get; private init; } = "Launcher";

    /// <summary>Of a running realm to play in, ending in "/"; null for the program's own.</summary>
    public string? RealmAddress { get; private init; }

    /// <exception cref="UsageException">Something is missing or unknown.</exception>
    public static Options Read(string[] args)
    {
        var rest = new List<string>();
        ICommand? command = null;
        string? folder = null;
        string? realm = null;
        var scene = "Launcher";
        var hasIntro = false;
        var hasCommands = false;
        for (var i = 0; i < args.Length; i++)
        {
            string Next() => ++i < args.Length ? args[i] : throw new UsageException($"{args[i - 1]} needs a value.");
            switch (args[i])
            {
                case "--headless": command = new HeadlessCommand(); break;
                case "--drive": command = new DriveCommand(Next()); break;
                case "--intro": hasIntro = true; break;
                case "--commands": hasCommands = true; break;
                case "--data": folder = Path.GetFullPath(Next()); break;
                case "--scene": scene = SceneOf(Next()); break;
                case "--realm": realm = AddressOf(Next()); break;
                case "--help" or "-h": command = new HelpCommand(); break;
                case "--lang" when command is GalleryCommand gallery: gallery.Language = Next(); break;
                case "--at" when command is GalleryCommand gallery: gallery.Seconds = Next(); break;
                case "--all" when command is GalleryCommand gallery: gallery.Folder = Next(); break;
                case "gallery" when command is null: command = new GalleryCommand(); break;
                case "figure" when command is null: command = new FigureCommand(); break;
                case "content" when command is null: command = new ContentCommand(); break;
                case "realm" when command is null: command = new RealmCommand(); break;
                case var word when command is null || word.StartsWith('-'): throw new UsageException($"\"{word}\" is no command.");
                case var word: rest.Add(word); break;
            }
        }
        var options = new Options(command ?? new PlayCommand(), rest)
        {
            HasIntro = hasIntro || command is null,
            RealmAddress = realm,
            HasCommands = hasCommands,
            SceneName = scene,
        };
        return folder is null ? options : options with { DataFolder = folder };
    }

    static string SceneOf(string name)
    {
        RuntimeHelpers.RunModuleConstructor(typeof(GameCore).Module.ModuleHandle);      // loads the game, which has the scenes
        return Scene.CanLoad(name) ? name : throw new UsageException($"There is no scene \"{name}\".");
    }

    /// <summary>As "quarnel realm" prints it, or without its scheme, or only its port.</summary>
    static string AddressOf(string text)
    {
        var whole = ushort.TryParse(text, out var port) ? $"http://127.0.0.1:{port}" : text.Contains("://") ? text : $"http://{text}";
        if (!Uri.TryCreate(whole, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            throw new UsageException($"\"{text}\" is no address such as http://127.0.0.1:4000/.");
        var host = address.Host == "localhost" ? "127.0.0.1" : address.Host;      // one realm, one account
        return $"{address.Scheme}://{host}:{address.Port}{address.AbsolutePath.TrimEnd('/')}/";
    }
}

sealed class UsageException(string message) : Exception(message);
