namespace Engine;

// What a component implements to hear of fingers, mouse and keys on the interface. An event goes to the thing that was
// hit, or else to the nearest one above it that handles it; of several components there, all are called.

/// <summary>The pointer has come over this or something below it. Everything above hears of it too.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent e);
}

/// <summary>The pointer has left this and all below it. Everything above hears of it too.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent e);
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>The finger that went down here has lifted, wherever it is now, or began to drag something else.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>A finger went down and up here without dragging.</summary>
public interface IClick
{
    void OnClick(PointerEvent e);
}

/// <summary>A finger went down that may come to drag this: what still moves stops.</summary>
public interface IDragReady
{
    void OnDragReady(PointerEvent e);
}

/// <summary>Takes drags: all of them go to the nearest thing with this interface.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent e);
}

/// <summary>Goes with <see cref="IDrag"/>: the finger has moved far enough not to be a click.</summary>
public interface IDragBegin
{
    void OnDragBegin(PointerEvent e);
}

/// <summary>Goes with <see cref="IDrag"/>: the finger has lifted.</summary>
public interface IDragEnd
{
    void OnDragEnd(PointerEvent e);
}

public interface IWheel
{
    void OnWheel(PointerEvent e);
}

/// <summary>Enter went down while this or something below it had the <see cref="Input.Focus"/>.</summary>
public interface ISubmit
{
    void OnSubmit();
}

/// <summary>Escape went down while this or something below it had the <see cref="Input.Focus"/>.</summary>
public interface ICancel
{
    void OnCancel();
}
