using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32;

namespace Quarnel.Engine;

/// <summary>
/// Stored secrets. They lie among the <see cref="Settings"/>, sealed for this machine and this user, so that a copied settings file gives nothing away.
/// What can't be opened counts as missing.
/// </summary>
public static class Vault
{
    const string SUFFIX = ".sealed", MACHINE_ID_FILE = "/etc/machine-id", MACHINE_ID_KEY = @"HKEY_LOCAL_MACHINE\SOFTWARE\Microsoft\Cryptography";
    const int NONCE = 12, TAG = 16, KEY = 32;

    [ProcessWide("the same on this machine for every World")]
    static readonly Lazy<byte[]> s_key = new(() => MakeKey(MachineId() == "" ? Environment.MachineName : ""));

    /// <summary>Earlier versions sealed for the computer's name too, which may change.</summary>
    [ProcessWide("the same on this machine for every World")]
    static readonly Lazy<byte[]> s_formerKey = new(() => MakeKey(Environment.MachineName));

    public static bool Has(string name) => Open(name, s_key.Value) is not null || Open(name, s_formerKey.Value) is not null;

    /// <summary>Empty if there is none. What an earlier version has sealed is sealed anew, as long as the computer still has its name.</summary>
    public static string Text(string name)
    {
        if (Open(name, s_key.Value) is { } secret) return secret;
        if (Open(name, s_formerKey.Value) is not { } former) return "";
        Set(name, former);
        return former;
    }

    public static void Set(string name, string secret) => Settings.Set(name + SUFFIX, Seal(name, secret));

    /// <summary>As <see cref="Settings.Agree"/>.</summary>
    public static void Agree(string name, string secret) => Settings.Agree(name + SUFFIX, Seal(name, secret));

    public static void Delete(string name) => Settings.Delete(name + SUFFIX);

    /// <summary>As it is kept, for whoever puts it away without being able to open it.</summary>
    public static string Sealed(string name) => Settings.Text(name + SUFFIX);

    /// <summary>It opens under no other name than it was sealed for.</summary>
    public static void Restore(string name, string box) => Settings.Set(name + SUFFIX, box);

    static string Seal(string name, string secret)
    {
        var plain = Encoding.UTF8.GetBytes(secret);
        var box = new byte[NONCE + TAG + plain.Length];
        RandomNumberGenerator.Fill(box.AsSpan(0, NONCE));
        using var aes = new AesGcm(s_key.Value, TAG);
        aes.Encrypt(box.AsSpan(0, NONCE), plain, box.AsSpan(NONCE + TAG), box.AsSpan(NONCE, TAG), Encoding.UTF8.GetBytes(name));
        return Convert.ToBase64String(box);
    }

    static string? Open(string name, byte[] key)
    {
        var text = Sealed(name);
        var box = new byte[text.Length];
        if (!Convert.TryFromBase64String(text, box, out var length) || length < NONCE + TAG) return null;
        var plain = new byte[length - NONCE - TAG];
        try
        {
            using var aes = new AesGcm(key, TAG);
            aes.Decrypt(box.AsSpan(0, NONCE), box.AsSpan(NONCE + TAG, plain.Length), box.AsSpan(NONCE, TAG), plain, Encoding.UTF8.GetBytes(name));
            return Encoding.UTF8.GetString(plain);
        }
        catch (CryptographicException) { return null; }
    }

    static byte[] MakeKey(string computer)
    {
        var identity = $"{MachineId()}\n{computer}\n{Environment.UserName}";
        return HKDF.DeriveKey(HashAlgorithmName.SHA256, Encoding.UTF8.GetBytes(identity), KEY, info: "quarnel vault"u8.ToArray());
    }

    static string MachineId()
    {
        if (OperatingSystem.IsWindows()) return Registry.GetValue(MACHINE_ID_KEY, "MachineGuid", null) as string ?? "";
        return File.Exists(MACHINE_ID_FILE) ? File.ReadAllText(MACHINE_ID_FILE).Trim() : "";
    }
}
