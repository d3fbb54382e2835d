using System.Numerics;

namespace Lumo;

/// <summary>
/// Simulates the pieces' soft bodies on a thread of its own, a step for each physics step. There are two slots: the
/// frames fill one with pushes while the worker fills the other with shapes, and they swap whenever the worker is done.
/// So nobody locks or waits, and a push shows at the third step. Nothing here is read by the rules.
/// </summary>
public sealed class PieceVertexManager : Component
{
    const int DefaultCapacity = 160;

    /// <summary>The springs are stable for steps of these lengths.</summary>
    const float ShortestStep = 1 / 60f;
    const float LongestStep = 1 / 30f;

    static PieceVertexManager? _inst;

    readonly Dictionary<Texture, Material> _materialDict = [];
    readonly Action _work;
    VertexInfo[] _vertexInfo = [];
    Slot _own = null!;
    Slot _workers = null!;
    BackgroundThread? _thread;
    volatile int _useCount;
    volatile bool _isWorkerBusy;
    volatile float _stiffness = 500;
    volatile float _friction = 5;

    public PieceVertexManager() => _work = Work;

    /// <summary>The scene's simulation, which is made when it is first asked for.</summary>
    public static PieceVertexManager Inst =>
        _inst = _inst.OrNone() ?? new SceneObject(nameof(PieceVertexManager)).Add<PieceVertexManager>();

    public float Stiffness
    {
        get => _stiffness;
        set => _stiffness = value;
    }

    public float Friction
    {
        get => _friction;
        set => _friction = value;
    }

    public void ThreadStart() => _thread ??= new BackgroundThread("soft bodies");

    public void ThreadStop()
    {
        _thread?.Dispose();
        _thread = null;
    }

    /// <summary>Makes a mesh soft, with its present shape as that of rest. Gives its id, or -1 if there is no room.</summary>
    public int Register(MeshData mesh, IndexLink[] links)
    {
        var id = _useCount;
        if (id == _vertexInfo.Length)
            return -1;
        _vertexInfo[id] = new VertexInfo([.. mesh.Vertices.Select(static corner => corner.Position)], links);
        (_own.Meshes[id], _workers.Meshes[id]) = (new MeshInfo(mesh), new MeshInfo(mesh));
        // Last, so that the worker never sees half an entry.
        _useCount = id + 1;
        return id;
    }

    public void MeshReset(int id)
    {
        if (id >= 0 && id < _useCount)
            _own.Meshes[id].IsReset = true;
    }

    public void AddForce(int id, float force, Vector3 localForcePos, float radius)
    {
        if (Time.Scale > 0 && _thread is not null)
            _own.Forces.Push(new ForceInfo(id, localForcePos, force, radius));
    }

    /// <summary>What a tinted piece is drawn with: the fourth channel of its colours says how much of the picture shows.</summary>
    public Material GetSpriteMaterial(Sprite sprite)
    {
        if (!_materialDict.TryGetValue(sprite.Texture, out var material))
            _materialDict[sprite.Texture] = material = new Material
            {
                Texture = sprite.Texture,
                AlphaShowsPicture = true,
            };
        return material;
    }

    protected override void OnCreate()
    {
        var capacity = PuzzleManager.Inst?.Settings.PieceTotalCount ?? DefaultCapacity;
        (_vertexInfo, _own, _workers) = (new VertexInfo[capacity], new Slot(capacity), new Slot(capacity));
    }

    protected override void OnStep()
    {
        foreach (var mesh in _own.Meshes.AsSpan(0, _useCount))
        {
            if (mesh.IsUpdated)
                mesh.Apply();
        }
        if (_thread is null || _isWorkerBusy)
            return;
        (_own, _workers, _isWorkerBusy) = (_workers, _own, true);
        _thread.Add(_work);
    }

    protected override void OnDestroy() => ThreadStop();

    /// <summary>One step of all bodies, on the worker's thread.</summary>
    void Work()
    {
        try
        {
            while (_workers.Forces.TryPop(out var push))
                _vertexInfo[push.MeshInfoID].Push(push);
            for (int id = 0, count = _useCount; id < count; id++)
                Simulate(_vertexInfo[id], _workers.Meshes[id]);
        }
        catch (Exception exception)
        {
            Log.Error($"a step of the soft bodies failed: {exception}");
        }
        _isWorkerBusy = false;
    }

    void Simulate(VertexInfo body, MeshInfo mesh)
    {
        if (mesh.IsReset)
            body.Reset();
        else if (body.IsMove)
            body.Step(_stiffness, _friction, Math.Clamp(Time.Step, ShortestStep, LongestStep));
        else
            return;
        body.Pos.CopyTo(mesh.Pos, 0);
        (mesh.IsReset, mesh.IsUpdated) = (false, true);
    }

    sealed class Slot(int capacity)
    {
        public MeshInfo[] Meshes { get; } = new MeshInfo[capacity];

        public Stack<ForceInfo> Forces { get; } = new(capacity);
    }
}
