namespace Quarnel;

/// <summary>Stands where a film plays. Whoever opened it closes it.</summary>
public sealed class GameDialogCinematic : Component, IGameDialog
{
    const float FILM_TIME = 1;

    UICinematicInfo? m_info;

    public bool OnOpen(object? passby)
    {
        if (passby is UICinematicInfo info)
        {
            m_info = info;
            Play();
        }
        else Log.Error("Passby of dialog \"Cinematic\" should be UICinematicInfo");
        return false;
    }

    /// <summary>Films only run on phones; elsewhere their end comes at once.</summary>
    public void Play() => Call(nameof(DoCallback), FILM_TIME);

    void DoCallback() => m_info?.callback?.Invoke();
}
