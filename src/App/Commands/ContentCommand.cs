namespace Quarnel.Cli;

/// <summary>Builds the game's content into its cache.</summary>
sealed class ContentCommand : ICommand
{
    public int Run(Options options) => throw new NotSupportedException("The content builder is not part of this build yet.");
}
