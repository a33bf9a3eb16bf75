namespace net.quarnel.proto;

/// <summary>Lets only the members of an enumeration pass.</summary>
static partial class Members
{
    internal static int Renumbered(int number, int former, int now) => number == former ? now : number;

    static InvalidDataException None<T>(T value) where T : struct, Enum => new($"{value:D} is no member of {typeof(T).Name}.");
}
