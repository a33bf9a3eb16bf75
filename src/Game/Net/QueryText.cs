/*
 * Builds an address with its query piece by piece, escaping values but leaving the address and
 * names as given.
 */
using System.Text;

namespace Quarnel;

/// <summary>An address with a query, whose values may hold any letters.</summary>
sealed class QueryText(string address)
{
    readonly StringBuilder m_text = new(address);
    char m_separator = '?';

    public void Add(string name, string? value)
    {
        // Adding a = "x y" and then b = null appends ?a=x%20y&b= to the address.
        m_text.Append(m_separator).Append(name).Append('=').Append(Uri.EscapeDataString(value ?? ""));
        m_separator = '&';
    }

    public void AddIfAny(string name, string? value)
    {
        if (!string.IsNullOrEmpty(value)) Add(name, value);
    }

    public override string ToString() => m_text.ToString();
}
