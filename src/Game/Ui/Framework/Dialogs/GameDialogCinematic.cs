namespace Quarnel;

/// <summary>Stands where a film plays. Whoever opened it closes it.</summary>
public sealed class GameDialogCinematic : Component, IGameDialog<UICinematicInfo>
{
    const float FILM_TIME = 1;

    UICinematicInfo? m_info;

    public void OnOpen(UICinematicInfo info)
    {
        m_info = info;
        Play();
    }

    /// <summary>Films only run on phones; elsewhere their end comes at once.</summary>
    public void Play() => Call(nameof(DoCallback), FILM_TIME);

    void DoCallback() => m_info?.callback?.Invoke();
}
