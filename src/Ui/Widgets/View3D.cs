namespace Quarnel.Ui;

/// <summary>What a camera sees, at this widget's place in the order: what lies above covers the models.</summary>
public class View3D : Widget
{
    public Camera? Camera { get; set; }
}
