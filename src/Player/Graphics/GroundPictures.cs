using Engine;

namespace Player.Graphics;

/// <summary>
/// What the sun sees of still things, or the sky. The pictures slide along with the camera and are mended where something changes. Those of
/// another place or size can be made strip by strip, since all at once take longer than a frame; until then the last ones serve.
/// </summary>
internal sealed class GroundPictures(Func<GroundView> createView, Vector2Int size, params SlidingPicture[] pictures) : IDisposable
{
    /// <summary>So many frames pass before the first strip of another place: whoever moves there shows it.</summary>
    private const int BeforeFirst = -3, AllStrips = 12;

    /// <summary>So many are drawn in a frame while there is nothing else to draw.</summary>
    private const int StripsOfPlace = 2;

    private readonly ChangedAreas _changed = new(size);

    /// <summary>What has changed while the next pictures are made.</summary>
    private readonly List<Box> _missed = [];
    private GroundView _view = createView();
    private GroundView? _next;
    private int _readyStrips;

    /// <summary>The pictures show what is no longer there.</summary>
    private bool _isOld = true;

    /// <summary>Draws an area.</summary>
    /// <param name="isNext">Into the next pictures.</param>
    public delegate void Redraw(RectInt area, PassView view, bool isNext);

    public PassView View => _view.View;

    /// <summary>They hold for what the camera shows.</summary>
    public bool IsReady { get; private set; }

    /// <param name="isNew">Nothing of the last place is left.</param>
    /// <param name="canWait">Otherwise they have to be ready at once.</param>
    /// <returns>Whether the view is that of the last frame.</returns>
    public bool Update(SceneCamera camera, bool isNew, List<Box> changes, bool canWait, Redraw redraw)
    {
        List<Box> now = changes;
        bool isOther = _next != null && (!canWait || _readyStrips == AllStrips);
        if (isOther)
        {
            if (canWait) now = [.. changes, .. _missed];
            EndNext(isShown: canWait);
            _isOld = false;
        }
        // Places of one world lie far from each other. What is being made for this one must not begin anew in each frame.
        isNew |= canWait && !(_next ?? _view).Touches(camera);
        _isOld |= isNew;
        if (canWait && (isNew || _next == null && (_isOld || !_view.Suits(camera)))) BeginNext(camera, isNew ? BeforeFirst : 0);

        Vector2Int? slid = _view.Follow(camera, keepsSize: _next != null);
        if (_next == null)
        {
            if (_isOld) slid = null;
            _isOld = false;
        }
        if (!_isOld)
            foreach (RectInt area in _changed.Find(slid, View, now, pictures)) redraw(area, View, isNext: false);
        if (_next != null)
        {
            if (_readyStrips > 0) _missed.AddRange(changes);
            DrawStrips(_next.View, redraw);
        }
        IsReady = !_isOld && _view.Holds(camera);
        return !isOther && !isNew && slid == Vector2Int.Zero;
    }

    /// <summary>Gets on with the next pictures, or with the wait before their first strip.</summary>
    private void DrawStrips(PassView view, Redraw redraw)
    {
        int steps = _readyStrips < 0 ? 1 : _isOld ? StripsOfPlace : Leisure.Steps;
        for (; steps > 0 && _readyStrips < AllStrips; steps--, _readyStrips++)
            if (_readyStrips >= 0) redraw(Strip(_readyStrips), view, isNext: true);
    }

    private RectInt Strip(int place)
    {
        int first = size.Y * place / AllStrips;
        return new(0, first, size.X, size.Y * (place + 1) / AllStrips - first);
    }

    private void BeginNext(SceneCamera camera, int readyStrips)
    {
        _next = createView();
        _next.Follow(camera);
        _readyStrips = readyStrips;
        _missed.Clear();
        foreach (SlidingPicture picture in pictures) picture.BeginNext();
    }

    private void EndNext(bool isShown)
    {
        foreach (SlidingPicture picture in pictures)
        {
            if (isShown) picture.ShowNext();
            else picture.DropNext();
        }
        // Without them all begins anew, since the last ones did not suit.
        _view = isShown ? _next! : createView();
        _next = null;
    }

    public void Dispose()
    {
        foreach (SlidingPicture picture in pictures) picture.Dispose();
    }
}
