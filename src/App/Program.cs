using Quarnel.Cli;

try
{
    var options = Options.Read(args);
    return options.Command.Run(options);
}
catch (UsageException e)
{
    Console.Error.WriteLine($"quarnel: {e.Message} Try quarnel --help.");
    return 2;
}
catch (Exception e) when (e is NotSupportedException or IOException or UnauthorizedAccessException or DriveException)
{
    Console.Error.WriteLine($"quarnel: {e.Message}");
    return 1;
}
