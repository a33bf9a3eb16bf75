/*
 * Starts the built program as a separate process, so that tests can kill a realm and start another
 * on the same port.
 */
using System.Diagnostics;

namespace Quarnel.Tests;

/// <summary>"quarnel realm" as a program of its own.</summary>
sealed class RealmProcess : IDisposable
{
    readonly Process m_process;

    public RealmProcess(string folder, string port = "0")
    {
        m_process = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "quarnel"), ["realm", port, "--data", folder]) { RedirectStandardOutput = true })!;
        // Waits for the first line of output, which ends with the address, so the realm is known
        // by its address once the constructor returns. If no address comes, the constructor
        // throws.
        var greeting = m_process.StandardOutput.ReadLine() ?? "";
        Address = greeting[greeting.IndexOf("http", StringComparison.Ordinal)..];
    }

    public string Address { get; }
    public string Port => new Uri(Address).Port.ToString();

    /// <summary>What "quarnel realm recover" prints for the owner of that folder.</summary>
    public static string Recover(string folder, string player)
    {
        using var program = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "quarnel"), ["realm", "recover", player, "--data", folder]) { RedirectStandardOutput = true })!;
        return program.StandardOutput.ReadToEnd();
    }

    public void Dispose()
    {
        // Kill gives the program no chance to tidy up. The wait makes sure it is gone before a
        // successor wants its port.
        m_process.Kill();
        m_process.WaitForExit();
        m_process.Dispose();
    }
}
