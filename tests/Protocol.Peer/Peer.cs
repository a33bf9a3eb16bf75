/*
 * Collects the descriptors of the generated schema files into flat lists, from which tests pick a
 * message type by name.
 */
using Google.Protobuf.Reflection;

namespace Quarnel.Tests;

/// <summary>The protocol's records as Google's own generator makes them from the same schema.</summary>
public static class Peer
{
    /// <summary>
    /// A schema file left out here is missing from both lists below. The field has to stand above
    /// them, because static initialisers run in the order of the text.
    /// </summary>
    static readonly FileDescriptor[] s_files =
    [
        Net.Quarnel.Proto.AllianceReflection.Descriptor, Net.Quarnel.Proto.CampaignReflection.Descriptor,
        Net.Quarnel.Proto.CatalogueReflection.Descriptor, Net.Quarnel.Proto.CombatReflection.Descriptor,
        Net.Quarnel.Proto.EnvelopeReflection.Descriptor, Net.Quarnel.Proto.HeroReflection.Descriptor,
        Net.Quarnel.Proto.PlayerReflection.Descriptor, Net.Quarnel.Proto.QuestReflection.Descriptor,
        Net.Quarnel.Proto.SharedReflection.Descriptor, Net.Quarnel.Proto.StoreReflection.Descriptor,
        Net.Quarnel.Proto.TournamentReflection.Descriptor,
    ];

    /// <summary>
    /// Holds top-level types only; nested ones are reached through their parents.
    /// </summary>
    public static IReadOnlyList<MessageDescriptor> Messages { get; } = [.. s_files.SelectMany(file => file.MessageTypes)];
    public static IReadOnlyList<EnumDescriptor> Enumerations { get; } = [.. s_files.SelectMany(file => file.EnumTypes)];

    /// <summary>
    /// Throws if no message or more than one has this name.
    /// </summary>
    public static MessageDescriptor Message(string name) => Messages.Single(message => message.Name == name);
}
