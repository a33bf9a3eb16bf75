using System.Security.Cryptography;
using System.Text;

namespace Quarnel.Realm;

/// <summary>Keys and sessions. The realm keeps only their hashes; they are 128 random bits, so a quick one will do.</summary>
static class Secret
{
    const int NONCE = 12, TAG = 16, KEY = 32;

    public static string New() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>Makes something readable only to who has the secret.</summary>
    public static byte[] Seal(byte[] plain, string secret)
    {
        var box = new byte[NONCE + TAG + plain.Length];
        RandomNumberGenerator.Fill(box.AsSpan(0, NONCE));
        using var aes = new AesGcm(KeyOf(secret), TAG);
        aes.Encrypt(box.AsSpan(0, NONCE), plain, box.AsSpan(NONCE + TAG), box.AsSpan(NONCE, TAG));
        return box;
    }

    public static byte[] Open(byte[] box, string secret)
    {
        var plain = new byte[box.Length - NONCE - TAG];
        using var aes = new AesGcm(KeyOf(secret), TAG);
        aes.Decrypt(box.AsSpan(0, NONCE), box.AsSpan(NONCE + TAG), box.AsSpan(NONCE, TAG), plain);
        return plain;
    }

    public static string Hash(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>Another one than <see cref="Hash"/> makes: that one lies in the realm's file.</summary>
    static byte[] KeyOf(string secret) => HKDF.DeriveKey(HashAlgorithmName.SHA256, Encoding.UTF8.GetBytes(secret), KEY, info: "quarnel reply"u8.ToArray());
}
