using Brackwen.TransportFeature;
using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Pathing;

namespace Brackwen.MachineFeatureV2;

/// <summary>Where a line stands, and what shows it.</summary>
public sealed class MachineSlotLineDisplay3DConfig
{
    /// <summary>A template with a <see cref="MachineSlotLineDisplay3DView"/> on top.</summary>
    public SceneObject? view;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;

    /// <summary>The factory level from which on empty places for goods are seen.</summary>
    public int fromPrestigeIndex;

    /// <summary>Puts the line there, empty, and leads the roads past its stops. Null if nothing shows it.</summary>
    public MachineSlotLineDisplay3DView? Place(SceneObject ground, IReadOnlyList<OWNodeGroup> roads)
    {
        if (!view.Exists()) return null;
        SceneObject copy = view.Clone(ground);
        (copy.Transform.LocalPosition, copy.Transform.LocalRotation) = (position, rotation);
        foreach (OWNodeSiding siding in copy.GetAllInChildren<OWNodeSiding>(includeInactive: true)) siding.Join(roads);
        return copy.Get<MachineSlotLineDisplay3DView>();
    }
}

/// <summary>Stands on a ground, and puts all lines of its world there.</summary>
public sealed class MachineSystemDisplay3DView : View<IMachineSystem>
{
    private readonly List<MachineSlotLineDisplay3DView> _lines = [];

    protected override void OnSetup()
    {
        base.OnSetup();
        OWNodeGroup[] roads = [.. Object.GetAllInChildren<OWNodeGroup>(includeInactive: true)];
        foreach (MachineSlotLine line in Data?.AllMachineSlotLines.OfType<MachineSlotLine>() ?? []) Piecework.Then(() => Add(line, roads));
    }

    private void Add(MachineSlotLine line, OWNodeGroup[] roads)
    {
        if (line.display3DConfig.Place(Object, roads) is not { } view) return;
        _lines.Add(view);
        Piecework.Then(() => view.Setup(line));
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        foreach (MachineSlotLineDisplay3DView line in _lines)
        {
            line.TearDown();
            line.Object.Destroy();
        }
        _lines.Clear();
    }
}

/// <summary>A line on the ground: it hands each place, each storage and each stop what belongs there, in the order of the line.</summary>
public sealed class MachineSlotLineDisplay3DView : View<MachineSlotLine>
{
    public List<IView> machineSlots = [], storages = [];

    /// <summary>Where vehicles bring raw goods, where they fetch finished ones, and where they fetch what lies behind each machine.</summary>
    public Transport2Node? input, output;
    public List<Transport2Node> goods = [];

    /// <summary>The factory has room for it.</summary>
    public bool IsOpen => Data is { World: { } world } line && world.PrestigeIndex >= line.display3DConfig.fromPrestigeIndex;

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data is not { } line) return;
        for (int i = 0; i < machineSlots.Count; i++) machineSlots[i].SetupGeneric(line.machineSlots[i]);
        for (int i = 0; i < storages.Count; i++) storages[i].SetupGeneric(line.storages[i]);
        input.OrNull()?.pushes = [line.inputPointer!];
        output.OrNull()?.pops = [line.outputPointer!];
        for (int i = 0; i < goods.Count; i++) goods[i].pops = [line.goodsPointers[i]];
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        foreach (IView view in machineSlots.Concat(storages)) view.TearDown();
    }
}
