namespace Quarnel;

/// <summary>Turns time into frames of a model that has a mesh for each.</summary>
public sealed class QMeshAnimator : MeshAnimator
{
    /// <summary>The most changes of mesh in a second of the animation; below its frame rate, frames are skipped.</summary>
    public int playbackFPS = 30;

    float m_elapsedTime;        // not yet turned into frames

    public override void Play()
    {
        base.Play();
        m_elapsedTime = 0;
    }

    public override void Play(int index)
    {
        var before = CurrentIndex;
        base.Play(index);
        if (CurrentIndex != before) m_elapsedTime = 0;
    }

    /// <summary>Of these frames and all between, in either direction.</summary>
    public void FireEvents(MeshAnimation animation, int from, int to)
    {
        var step = to < from ? -1 : 1;
        for (var frame = from; frame != to + step && eventReciever != null; frame += step) animation.FireEvents(eventReciever, frame);
    }

    protected override void OnEnabled()
    {
        if (!resetOnEnable || meshFilter == null) return;
        Play(defaultAnimation.OrNone()?.Name);
        if (CurrentAnimation is { } animation) Show(animation, CurrentFrame);
    }

    protected override void OnDisabled()
    {
        (PingPong, CurrentIndex) = (false, -1);
        Queued.Clear();
    }

    protected override void OnFrame()
    {
        if (!IsVisible && !updateWhenOffscreen || IsPaused || CurrentAnimation is not { PlaybackSpeed: not 0 } animation || speed == 0 || FPS == 0) return;
        var steps = TakeSteps(animation);
        if (steps == 0) return;
        var previous = CurrentFrame;
        CurrentFrame = animation.Wrap == WrapMode.PingPong ? Fold(previous + steps, animation.Frames) : previous + steps;
        if ((uint)CurrentFrame >= (uint)animation.Frames) EndPass(animation, previous);
        else Arrive(animation, previous);
    }

    /// <summary>The frames that are due, less than 0 for a movement that runs backwards.</summary>
    int TakeSteps(MeshAnimation animation)
    {
        var rate = MathF.Abs(animation.PlaybackSpeed);
        var secondsPerFrame = 1f / FPS / rate;
        m_elapsedTime += Clock.Delta * MathF.Abs(speed);
        if (m_elapsedTime / secondsPerFrame < 1 || m_elapsedTime * playbackFPS * rate < 1) return 0;
        var steps = (int)MathF.Round(m_elapsedTime / secondsPerFrame);
        m_elapsedTime -= steps * secondsPerFrame;
        return speed * animation.PlaybackSpeed < 0 != PingPong ? -steps : steps;
    }

    /// <summary>Turns back at either end.</summary>
    int Fold(int frame, int frames)
    {
        if ((uint)frame < (uint)frames) return frame;
        var folded = frame < 0 ? -frame : 2 * frames - 2 - frame;
        if ((uint)folded < (uint)frames) PingPong = !PingPong;
        return Math.Clamp(folded, 0, frames - 1);
    }

    /// <summary>What does not loop stays beyond its end, and tells so at each further step.</summary>
    void EndPass(MeshAnimation animation, int previous)
    {
        var (beyond, frames) = (CurrentFrame, animation.Frames);
        // A long frame must not swallow the blow at a clip's end.
        if ((uint)previous < (uint)frames) FireEventsAfter(animation, previous, beyond < 0 ? 0 : frames - 1);
        if (CurrentAnimation == animation) RaiseFinished();
        if (CurrentAnimation != animation || PlayNextQueued() || animation.Wrap != WrapMode.Loop) return;
        CurrentFrame = beyond < 0 ? Math.Max(0, beyond + frames) : beyond % frames;
        Arrive(animation, beyond < 0 ? frames : -1);
    }

    void Arrive(MeshAnimation animation, int previous)
    {
        var frame = CurrentFrame;
        Show(animation, frame);
        RaiseFrameUpdated();
        FireEventsAfter(animation, previous, frame);
    }

    void FireEventsAfter(MeshAnimation animation, int previous, int last)
    {
        if (last != previous) FireEvents(animation, previous + Math.Sign(last - previous), last);
    }

    void Show(MeshAnimation animation, int frame)
    {
        if (meshFilter == null) return;
        if ((uint)frame < (uint)animation.Frames) meshFilter.Mesh = animation.Frame(frame);
        else Log.Warn($"\"{meshFilter.Node.Name}\"'s \"{animation.Name}\" bad frame {frame}");
    }
}
