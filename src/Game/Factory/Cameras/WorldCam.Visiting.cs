using Engine;
using KZRA.Core;

namespace Brackwen.WorldCamFeature;

// Something far from where the player works, shown to them for a while.
public sealed partial class WorldCam
{
    private (Vector3 Place, float Size) _home;
    private Vector3 _visited;

    /// <summary>The view was led away, and the player hasn't come back yet.</summary>
    public bool IsVisiting { get; private set; }

    /// <summary>Shows a place. <see cref="EndVisit"/> leads back, and so does the player's own finger.</summary>
    /// <param name="orthoSize">Half the height of what is in view then.</param>
    public void Visit(Vector3 place, float orthoSize)
    {
        if (!IsVisiting) _home = (normalMoveReference.Position, TargetOrthoSize);
        _visited = place;
        // Who is there already needs no way back.
        IsVisiting = (place - _home.Place).Flat().Length > orthoSize;
        MoveTo(place);
        ZoomTo(orthoSize);
    }

    public void EndVisit()
    {
        if (!IsVisiting) return;
        IsVisiting = false;
        MoveTo(_home.Place);
        ZoomTo(_home.Size);
    }

    private void NoticeReturn()
    {
        Vector3 here = normalMoveReference.Position;
        if (IsVisiting && (here - _home.Place).Flat().Length < (here - _visited).Flat().Length) IsVisiting = false;
    }
}
