namespace Quarnel.App;

/// <summary>Runs the realm alone, for clients elsewhere.</summary>
sealed class RealmCommand : ICommand
{
    public int Run(Options options) => throw new NotSupportedException("The realm is not part of this build yet.");
}
