namespace Quarnel;

/// <summary>Shows how a view bears other languages before there are any.</summary>
static class Abroad
{
    const string ARABIC = "مدينة على التل فيها سوق وبرج وبئر وحديقة للنجوم وطاولة طويلة للأبطال والضيوف", CHINESE = "山上的小镇有集市钟楼水井和星星花园还有英雄们的长桌";
    const float LONGER = 0.4f;

    /// <summary>The texts in turn become 40 % longer, Arabic, or Chinese. Numbers stay.</summary>
    public static void Translate(Node view)
    {
        var turn = 0;
        foreach (var label in view.GetAllDown<Label>(inactiveToo: true))
        {
            if (label.Text is not [>= 'A' and <= 'Z', ..] text) continue;
            label.Key = "";
            label.Text = (turn++ % 4) switch
            {
                1 => Cut(ARABIC, text.Length * (1 + LONGER)),
                3 => Cut(CHINESE, text.Length * 0.5f),
                _ => text + Cut(text.ToLowerInvariant(), text.Length * LONGER),
            };
        }
    }

    static string Cut(string text, float length) => text[..Math.Min(text.Length, (int)MathF.Ceiling(length))];
}
