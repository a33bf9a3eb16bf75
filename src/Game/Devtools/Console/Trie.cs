namespace Quarnel;

/// <summary>Finds the known lines that begin with what has been typed.</summary>
public sealed class Trie
{
    const char Root = ' ';

    public TrieNode RootNode { get; set; } = new(Root);

    public void Add(string word)
    {
        var node = RootNode;
        foreach (var letter in word.ToLowerInvariant() + TrieNode.Eow) node = node!.AddChild(letter);
    }

    /// <summary>Each with a space in front, which the root gives.</summary>
    public List<string> Match(string prefix, int? maxMatches = null)
    {
        var found = new OrderedDictionary<string, bool>();
        Search(RootNode, "", prefix.ToLowerInvariant(), maxMatches ?? int.MaxValue, found);
        return [.. found.Keys];
    }

    static void Search(TrieNode? node, string letters, string prefix, int most, OrderedDictionary<string, bool> found)
    {
        if (found.Count >= most) return;
        if (node is null)
        {
            found.TryAdd(letters, true);
            return;
        }
        letters += node.Letter;
        if (prefix == "") foreach (var key in node.Keys) Search(node[key], letters, "", most, found);
        else if (node.ContainsKey(prefix[0])) Search(node[prefix[0]], letters, prefix[1..], most, found);
    }
}

public sealed class TrieNode
{
    /// <summary>Ends a word, so no word can hold it.</summary>
    public const char Eow = '$';

    public TrieNode() { }
    public TrieNode(char letter) => Letter = letter;

    public char Letter { get; set; }

    /// <summary>Null before the first child. The end of a word has no node.</summary>
    public OrderedDictionary<char, TrieNode?>? Children { get; set; }

    public IEnumerable<char> Keys => Children?.Keys ?? Enumerable.Empty<char>();

    public TrieNode? this[char key] => Children?.GetValueOrDefault(key);

    public bool ContainsKey(char key) => Children?.ContainsKey(key) ?? false;

    public TrieNode? AddChild(char letter)
    {
        Children ??= [];
        if (!Children.TryGetValue(letter, out var child)) Children[letter] = child = letter == Eow ? null : new(letter);
        return child;
    }

    public override string ToString() => Letter.ToString();
}
