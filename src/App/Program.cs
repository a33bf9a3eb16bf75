/*
 * Runs the command that the arguments name and returns its exit code; wrong usage gives 2, a
 * failure that Trouble can explain gives 1, and others go unhandled.
 */
using Quarnel.Cli;
using Quarnel.Desktop;

Options? options = null;
try
{
    options = Options.Read(args);
    if (options.Command is not HelpCommand) DataFolder.Open(options.DataFolder);
    return options.Command.Run(options);
}
catch (UsageException e)
{
    Console.Error.WriteLine($"quarnel: {e.Message} Try quarnel --help.");
    return 2;
}
catch (Exception e) when (Trouble.Explain(e) is { } words)
{
    Console.Error.WriteLine($"quarnel: {words}");
    if (options?.Command is PlayCommand) Display.ShowError("Quarnel", words);       // who came by a click has no console
    return 1;
}
