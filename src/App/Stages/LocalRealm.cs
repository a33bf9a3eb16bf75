using Quarnel.Content;
using Quarnel.Realm;

namespace Quarnel.Cli;

/// <summary>The realm of this machine, kept in the data folder.</summary>
static class LocalRealm
{
    /// <param name="port">Any free one if 0.</param>
    public static RealmServer Open(Options options, int port = 0) =>
        new(new(Path.Combine(options.DataFolder, "realm", "players.db"), new BuiltFiles(Path.Combine(options.DataFolder, "content"))), port);
}
