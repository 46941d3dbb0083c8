using Brackwen.MachineFeatureV2;
using Brackwen.StorageFeature;
using Engine;
using Game.Tests.Factory;

namespace Game.Tests.Machines;

/// <summary>A world of its own needs no more than its machines, lines and fleets, wherever these stand: two lines of four saws in the western town.</summary>
public class SecondWorldTests
{
    private const string Mill = """
        <Assets>
          <MachineSystem id="machines"><machineSharedConfig outputCurrency="@game/west/world#cash"/></MachineSystem>
          <PackageMappingResources id="products" treeLog="log"/>
          <PackageMapping id="log" accessKey="log" legacyId="log" packageType="RawLog" defaultTemplateSupply="piece-log"/>
          <PackageMapping id="board" accessKey="board" legacyId="board" packageType="Canted" defaultTemplateSupply="piece-beam"/>

          <!-- By their order, not by where they stand -->
          <Use template="line" id="lower" globalContentId="west.lower" order="2" ground.position="44 0 0" ground.rotation="0 180 0"/>
          <Use template="line" id="upper" globalContentId="west.upper" order="1"/>
          <MachineSlotLine id="line" isTemplate="true" filledBy="wagons.work" emptiedBy="carts.work">
            <display3DConfig id="ground" view="@places/west-ground#line"/>
            <group><MachineGroupData id="group"/></group>
            <machineSlots><MachineSlot id="m1"/><MachineSlot id="m2"/><MachineSlot id="m3"/><MachineSlot id="m4"/></machineSlots>
            <storages><Use template="shelf" id="s0"/><Use template="shelf" id="s1"/><Use template="shelf" id="s2"/><Use template="shelf" id="s3"/><Use template="shelf" id="s4"/></storages>
            <inputPointer><Storage2Pointer id="in"/></inputPointer>
            <outputPointer><Storage2Pointer id="out" defaultStorage="s4"/></outputPointer>
          </MachineSlotLine>

          <Storage2 id="shelf" isTemplate="true" visualConfig="@game/yard/goods/storages#rows"/>
          <Use template="shelf" id="forest" globalContentId="west.forest"/><Storage2Pointer id="logs" defaultStorage="forest"/>
          <Storage2WorldPrestigeOperator id="stock" globalContentId="west.stock"><refillEntries><RefillEntry storage="forest" packageTypeId="log"/><RefillEntry storage="forest" packageTypeId="log"/></refillEntries></Storage2WorldPrestigeOperator>
          <Use template="shelf" id="depot" globalContentId="west.depot"/><Storage2Pointer id="goods" defaultStorage="depot"/>
          <Use template="fleet" id="wagons" globalContentId="west.wagons" work.popStoragePointers="logs"/>
          <Use template="fleet" id="carts" globalContentId="west.carts" work.pushStoragePointers="goods"/>
          <Transport2UpgradeWorker id="drive" group="wagons"/><Transport2UpgradeWorker id="pull" group="carts"/>
          <UnitIdSO id="wagons-place"/><UnitIdSO id="carts-place"/>
          <Transport2Group id="fleet" isTemplate="true">
            <managementConfig maxEnergy="1e9" hireCountUpgradable="hired" capacity="room" finalSpeed="speed"/>
            <transporters><Transporter2 id="first"><storage><Storage2 id="load" volumeCapacity="room" visualConfig="@game/yard/goods/storages#on-forks"/></storage></Transporter2></transporters>
            <operationConfig><Transport2OperationConfig id="work" instructorConfig="orders"/></operationConfig>
          </Transport2Group>
          <Transport2OperationInstructorConfig_Default id="orders" pushAsap="true" popStrategy="fetch" pushStrategy="bring" restStrategy="rest"/>
          <Transport2InstructorStrategy_DefaultPop id="fetch"/><Transport2InstructorStrategy_DefaultPush id="bring"/><Transport2InstructorStrategy_DefaultRest id="rest"/>
          <ConstantDoubleCSO id="room" value="4"/><ConstantDoubleCSO id="speed" value="20"/>
          <CommonUpgradable id="hired" globalContentId="west.hired" startLevel="1" maxLevel="1"><costFormula><LinearFormula/></costFormula><valueFormula><LinearFormula a="0" b="1"/></valueFormula></CommonUpgradable>

          <Use template="@game/yard/machines/machines#resaw" id="saw" isTemplate="true" display.fullName="Machine/Slice of Life" seconds.formula="1" value.formula="1" speed-price.formula="1" income-price.formula="1"
            work.inputPackageMapping="board" work.outputPackageMapping="board" sale.preUnlocked="true" speed-cost.resource="@game/west/world#cash" income-cost.resource="@game/west/world#cash"/>
        </Assets>
        """;

    private const string Ground = """
        <Assets>
          <Object id="west-ground">
            <FactoryZonePrefabRoot/><Transport2NodeGroup/><MachineSystemDisplay3DView/>
            <UnitTargetingSetMono/><WorldCamBoundsRootMono/><WorldBoundsComponent bounds="0 0 0 200 0 200"/><WorldVisual/>
            <Object><OWNodeGroup/>
              <Object id="a" position="4 0 -45"><OWNode intraConnections="b"/></Object>
              <Object id="b" position="4 0 45"><OWNode intraConnections="c; forest"/></Object>
              <Object id="forest" position="22 0 55"><OWNode intraConnections="c"/><Transport2Node pops="@game/west/mill#logs"/></Object>
              <Object id="c" position="40 0 45"><OWNode intraConnections="d"/></Object>
              <Object id="d" position="40 0 -45"><OWNode intraConnections="a; depot; rest-1; rest-2"/></Object>
              <Object id="depot" position="22 0 -55"><OWNode intraConnections="a"/><Transport2Node pushes="@game/west/mill#goods"/></Object>
              <Object id="rest-1" position="22 0 -65"><OWNode intraConnections="a"/><Transport2Node transporter="@game/west/mill#wagons.first"/></Object>
              <Object id="rest-2" position="22 0 -75"><OWNode intraConnections="a"/><Transport2Node transporter="@game/west/mill#carts.first"/></Object>
            </Object>
            <Object><UnitLocator unitId="@places/units#view"/><Use template="@places/ground-parts#world-view"/></Object>
            <Object><UnitLocator unitId="@game/west/mill#wagons-place"/><ITransport2GroupView_Operation vehicle="@places/yard-vehicles#forklift"/></Object>
            <Object><UnitLocator unitId="@game/west/mill#carts-place"/><ITransport2GroupView_Operation vehicle="@places/yard-vehicles#forklift"/></Object>
          </Object>
          <Object id="line">
            <MachineSlotLineDisplay3DView machineSlots="m1; m2; m3; m4" storages="s0; s1; s2; s3; s4" input="in.stop" output="out.stop"/>
            <Use template="@places/yard-machines#place" id="m1" position="-12 0 -18"/><Use template="@places/yard-machines#place" id="m2" position="-12 0 -6"/>
            <Use template="@places/yard-machines#place" id="m3" position="-12 0 6"/><Use template="@places/yard-machines#place" id="m4" position="-12 0 18"/>
            <Use template="@places/yard-piles#pile" id="s0" position="-12 0 -24"/><Use template="@places/yard-piles#pile" id="s1" position="-12 0 -12"/>
            <Use template="@places/yard-piles#pile" id="s2" position="-12 0 0"/><Use template="@places/yard-piles#pile" id="s3" position="-12 0 12"/>
            <Use template="@places/yard-piles#pile" id="s4" position="-12 0 24"/>
            <Use template="@places/machine-lines#forklift-stop" id="in" position="0 0 -24"/><Use template="@places/machine-lines#forklift-stop" id="out" position="0 0 24"/>
          </Object>
        </Assets>
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    [Fact]
    public void Logs_become_goods_in_every_world()
    {
        string[] places = [.. from line in (string[])["upper", "lower"] from place in (int[])[1, 2, 3, 4] select $"{line}.m{place}"];
        // Machines stand in a file of their own, the last ones first.
        ContentFolder.Put("game/west/a.xml", $"<Assets>{string.Concat(places.Reverse().Select(static place => $"""
            <Use template="@game/west/mill#saw" id="{place.Replace('.', '-')}" globalContentId="west.saw.{place}" place="@game/west/mill#{place}" info.localDevID="{place}"/>
            """))}</Assets>");
        ContentFolder.Put("game/west/mill.xml", Mill);
        ContentFolder.Put("places/west-ground.xml", Ground);
        WholeGame.Change("game/west/ground.xml", "<mappings>",
            """<mappings><Mapping unitId="@game/west/mill#wagons-place" content="@game/west/mill#wagons"/><Mapping unitId="@game/west/mill#carts-place" content="@game/west/mill#carts"/>""");
        WholeGame.Change("game/west/world.xml", "codeName=", """packageMappingResources="@game/west/mill#products" codeName=""");
        GameParts.Register();
        Assert.Empty(ContentCheck.RunAll());

        using WholeGame game = new(_folder);
        MachineSystem machines = WholeGame.West.ContentReferencing!.MachineSystem!;
        Assert.Equal(places, machines.allMachines.Select(static machine => machine.InfoModule.LocalDevID));
        Assert.Empty(WholeGame.Main.ContentReferencing!.MachineSystem!.allMachines.Intersect(machines.allMachines));
        GameplayStatics.RequestWorldSwitch(WholeGame.West, null);
        game.Until(static () => WholeGame.West.Activated && !GameplayStatics.IsSwitchingWorld);
        Storage2 depot = Assets.Load<Storage2>("game/west/mill#depot").Asset!;
        game.Until(() => depot.FilledCount == 8);
        Assert.Empty(WholeGame.Errors);
    }
}
