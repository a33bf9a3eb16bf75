namespace Quarnel;

/// <summary>An effect that plays. It is gone once its node is.</summary>
public interface IFXInstance : IDisposable
{
    /// <summary>New each time that it plays; 0 is no effect.</summary>
    int Id { get; }
    /// <summary>The template's number, for an instance that was made without a configuration.</summary>
    int Tid { get; }
    bool Reusable { get; }
    Node Node { get; }
    /// <summary>Its node; null once that is destroyed.</summary>
    Node? SceneObject => Node.OrNone();
    FXConfig? Config { get; set; }
    bool IsLoop { get; }

    void Hide();
    void Show(float delay);
    /// <summary>Ends this play after so many seconds.</summary>
    void KillSelf(float delay);
    void Play();
    /// <summary>Makes it ready to wait for its next play.</summary>
    bool Recycle();
    void OnPause();
    void OnUnpause();
}
