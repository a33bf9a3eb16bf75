namespace Quarnel.Ui;

/// <summary>Lets the text of its label appear letter by letter.</summary>
public class Typewriter : Component
{
    public int CharsPerSecond { get; set; } = 20;
    public bool IsActive => false;
    public HandlerSet<Action> OnFinished { get; } = new();

    public void Restart() { }
    public void Finish() { }
}
