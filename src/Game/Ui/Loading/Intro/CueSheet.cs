namespace Quarnel;

/// <summary>A cut-scene as a layout writes it: at each cue's time a node gets a message.</summary>
public sealed class CueSheet : Component
{
    public sealed class Cue : CutSceneEvent
    {
        /// <summary>Without one, the node that holds the cut-scene.</summary>
        public Node? target;
        public string send = "";
        public string? argument;
        /// <summary>The message that takes it back.</summary>
        public string? undo;

        public override void OnFire() => target.OrNone()?.Send(send, argument);

        public override void OnUndo()
        {
            if (undo is not null) target.OrNone()?.Send(undo);
        }
    }

    public float length;
    public List<Cue> cues = [];

    public CutScene Scene => field ??= MakeScene();

    CutScene MakeScene()
    {
        foreach (var cue in cues) cue.target ??= Node.Parent;
        var scene = Node.Add<CutScene>();
        (scene.Length, scene.Events) = (length, [.. cues]);
        return scene;
    }
}
