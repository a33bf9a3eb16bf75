/*
 * Turns its node by rotateAngle every few moments, in a coroutine that starts on enabling and runs
 * while rotating is true. On creation it also writes a localised text into the label, if one is
 * set or found.
 */
namespace Quarnel;

/// <summary>Turns in steps while the player has to wait.</summary>
public sealed class UISpriteRotate : Component
{
    public float rotateAngle = 45, time = 0.2f;        // degrees and seconds of a step
    public float rotateAngleTotal = 45;
    public Node? update;
    public bool rotating;

    protected override void OnCreated()
    {
        update = update.OrNone() ?? Root.Of(Node)?.Node.Find("label_updating");
        if (update?.Get<Label>() is { } label) label.Text = UIUtility.GetLocal("RESOURCE/STATE_DEFAULT");
    }

    protected override void OnEnabled()
    {
        rotating = true;
        Run(Turn());
    }

    protected override void OnDisabled() => rotating = false;

    IEnumerator<Wait> Turn()
    {
        while (rotating)
        {
            // With steps of 45 the total runs from 45 to 360, and 405 falls back to 45, which is
            // the same direction.
            if (rotateAngleTotal > 360) rotateAngleTotal = rotateAngle;
            Node.LocalAngles = new(0, 0, -rotateAngleTotal);
            rotateAngleTotal += rotateAngle;
            yield return Wait.Seconds(time);
        }
    }
}
