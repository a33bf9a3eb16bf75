using System.Security.Cryptography;
using System.Text;

namespace Quarnel.Realm;

/// <summary>Keys and sessions. The realm keeps only their hashes; they are 128 random bits, so a quick one will do.</summary>
static class Secret
{
    public static string New() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    public static string Hash(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
