namespace Quarnel.Cli;

/// <summary>Runs the realm alone, for clients elsewhere.</summary>
sealed class RealmCommand : ICommand
{
    public int Run(Options options) => throw new NotSupportedException("The realm is not part of this build yet.");
}
