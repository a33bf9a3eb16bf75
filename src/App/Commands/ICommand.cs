namespace Quarnel.Cli;

interface ICommand
{
    /// <summary>Answers the program's exit code.</summary>
    int Run(Options options);
}
