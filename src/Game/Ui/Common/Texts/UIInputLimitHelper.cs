/*
 * Shortens typed text from its end until GetCharactersCount is within the limit. OnCreated finds
 * the input, takes over its limit in place of the 16 and listens for changes.
 */
namespace Quarnel;

/// <summary>Keeps what is typed short enough for the server, which counts bytes.</summary>
public sealed class UIInputLimitHelper : Component
{
    public TextInput? input;
    public int characterLimit = 16;

    public void HandleValueChanged()
    {
        if (input == null || characterLimit <= 0 || !GameCore.Configuration.GetBool("LimitCharInput", true)) return;
        var text = input.Value;
        while (QUtility.GetCharactersCount(text) > characterLimit) text = text[..^(text.Length > 1 && char.IsSurrogatePair(text, text.Length - 2) ? 2 : 1)];
        // Written only when shortened, so a change raised by this write finds nothing more to cut.
        if (text.Length != input.Value.Length) input.Value = text;
    }

    protected override void OnCreated()
    {
        input = input.OrNone() ?? Node.Get<TextInput>();
        if (input is null) return;
        characterLimit = input.CharacterLimit;
        input.OnChange.Add(HandleValueChanged);
    }
}
