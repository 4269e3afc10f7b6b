/*
 * Searches a way between two tiles of a hexagonal grid, guided by tile weights and an estimate of
 * the distance left. InitNode must come first, as it sets the grid, the scales and one NodeValue
 * per cell. Search then takes the cell with the lowest mF from the open list again and again, and
 * Open adds its neighbours, until the target turns up or the list is empty. The cells and marks
 * are reused between searches, so one finder can run only one search at a time.
 */
namespace TeeSurge;

/// <summary>A tile of a hexagonal grid.</summary>
public interface AStarNode
{
    int aRow { get; }
    int aCol { get; }
    int aWeight { get; }
}

public delegate int OnGetNodeWeightDelegate(AStarNode pNode);

/// <summary>A plain tile; without a weight it can't be entered.</summary>
public sealed class NodeWeight(int pRow = 0, int pCol = 0, int pWeight = int.MaxValue) : AStarNode
{
    public int aRow => pRow;
    public int aCol => pCol;
    public int aWeight { get; set; } = pWeight;
}

/// <summary>Finds ways over a grid of hexagons whose columns are offset by half a cell.</summary>
public sealed class AStarPathFinder<T> where T : class, AStarNode
{
    const int cMaxWeight = int.MaxValue;

    sealed class NodeValue(int pRow, int pCol)
    {
        public readonly int aRow = pRow, aCol = pCol;
        /// <summary>
        /// mG is the cost from the start up to this cell, and mF adds the estimate of the rest.
        /// Both are left over from earlier searches until Open writes them anew.
        /// </summary>
        public int mG = cMaxWeight, mF = cMaxWeight;
        public NodeValue? mParent;
    }

    /// <summary>
    /// Even columns sit half a cell further along the rows, so their side neighbours lie in the
    /// same row and the next: (2,2) touches (2,3) and (3,3). For odd columns it is the same row and
    /// the one before: (3,3) touches (3,2) and (2,2). Both tables must agree with
    /// _GetCellCenterCoord.
    /// </summary>
    static readonly (int Row, int Col)[] mMoveIndexsEven = [(1, 0), (1, 1), (0, 1), (-1, 0), (0, -1), (1, -1)];
    static readonly (int Row, int Col)[] mMoveIndexsOdd = [(1, 0), (0, 1), (-1, 1), (-1, 0), (-1, -1), (0, -1)];

    readonly List<NodeValue> mNodeOpenList = [], mDebugNodePath = [];
    T[,]? mNodePaths;
    NodeValue[,] mNodeValue = new NodeValue[0, 0];
    int[,] mNodeClosed = new int[0, 0], mNodeOpen = new int[0, 0]; // the number of the search that closed or opened a cell
    int mNodeRow, mNodeCol, mHeuristicValue, mCellScaleX, mCellScaleZ, mBlockScaleX, mBlockScaleZ, mTaskId;

    /// <summary>
    /// Keeps the given array itself, so later changes to its tiles count in the next search. The
    /// task number starts at 1 because new mark arrays are full of 0, which must mean "not
    /// touched".
    /// </summary>
    public void InitNode(T[,] pNodePaths, int pRow, int pCol, int pScaleX, int pScaleZ, int pBlockScaleX, int pBlockScaleZ, int pHeuristicValue)
    {
        (mNodePaths, mNodeRow, mNodeCol, mHeuristicValue, mTaskId) = (pNodePaths, pRow, pCol, pHeuristicValue, 1);
        (mCellScaleX, mCellScaleZ, mBlockScaleX, mBlockScaleZ) = (pScaleX, pScaleZ, pBlockScaleX, pBlockScaleZ);
        (mNodeClosed, mNodeOpen, mNodeValue) = (new int[pRow, pCol], new int[pRow, pCol], new NodeValue[pRow, pCol]);
        for (var r = 0; r < pRow; r++)
            for (var c = 0; c < pCol; c++) mNodeValue[r, c] = new(r, c);
    }

    public void SetHeuristicValue(int pValue) => mHeuristicValue = pValue;
    public static int OnGetNodeWeight(AStarNode pNode) => pNode.aWeight;

    /// <summary>Fills in the way from the target back to the start and gives the number of cells that were looked at.</summary>
    public int Search(T pStartNode, T pTargetNode, OnGetNodeWeightDelegate? pWeight, T[] pResultNodes, out int outPathCount)
    {
        pWeight ??= OnGetNodeWeight;
        outPathCount = 0;
        if (mNodePaths == null || pStartNode.aRow == pTargetNode.aRow && pStartNode.aCol == pTargetNode.aCol) return 0;
        mNodeOpenList.Clear();
        mDebugNodePath.Clear();
        var start = mNodeValue[pStartNode.aRow, pStartNode.aCol];
        // An earlier search may have left a parent here, and the walk back would then run on past
        // the start.
        start.mParent = null;
        // Closed at once, so that no neighbour opens the start again and becomes its parent, which
        // would make the way a loop.
        mNodeClosed[start.aRow, start.aCol] = mTaskId;
        Open(start, pTargetNode, pWeight, pWeight(pStartNode));

        var expanded = 0;
        NodeValue? node = null;
        while (mNodeOpenList.Count > 0)
        {
            node = mNodeOpenList[0];
            mNodeOpenList.RemoveAt(0);
            mDebugNodePath.Add(node);
            mNodeClosed[node.aRow, node.aCol] = mTaskId;
            if (node.aRow == pTargetNode.aRow && node.aCol == pTargetNode.aCol) break;
            Open(node, pTargetNode, pWeight, null);
            expanded++;
            // Only a break at the target leaves node set. If the list runs dry it is null, so no
            // way is written and outPathCount stays 0.
            node = null;
        }
        // Writes the target first and the start last. If the array is too short, the cells nearest
        // the start are left out.
        for (; node != null && outPathCount < pResultNodes.Length; node = node.mParent) pResultNodes[outPathCount++] = mNodePaths[node.aRow, node.aCol];
        // A new number makes all marks of this search stale at once, so the arrays needn't be
        // cleared.
        mTaskId++;
        return expanded;
    }

    /// <summary>Opens the neighbours. From the start all cost the same: the start's own weight.</summary>
    void Open(NodeValue pFrom, T pTarget, OnGetNodeWeightDelegate pWeight, int? pFirstCost)
    {
        foreach (var (rows, cols) in pFrom.aCol % 2 == 0 ? mMoveIndexsEven : mMoveIndexsOdd)
        {
            int row = pFrom.aRow + rows, col = pFrom.aCol + cols;
            if (row < 0 || row >= mNodeRow || col < 0 || col >= mNodeCol) continue;
            var weight = pWeight(mNodePaths![row, col]);
            // The weight is tested before it is added to a cost, as int.MaxValue means blocked. A
            // cell that is already open keeps its first parent and cost.
            if (weight == cMaxWeight || mNodeClosed[row, col] == mTaskId || mNodeOpen[row, col] == mTaskId) continue;
            var next = mNodeValue[row, col];
            next.mG = pFirstCost ?? weight + pFrom.mG;
            // With mG 4, a heuristic value of 2 and a target 3 rows and 1 column away, mF is 4 + 6
            // + 2 = 12.
            next.mF = next.mG + mHeuristicValue * Math.Abs(pTarget.aRow - row) + mHeuristicValue * Math.Abs(pTarget.aCol - col);
            next.mParent = pFrom;
            mNodeOpenList.Add(next);
            mNodeOpen[row, col] = mTaskId;
        }
        SortUtil.SortList(mNodeOpenList, (a, b) => a.mF.CompareTo(b.mF));
    }

    /// <summary>
    /// With cell scales of 10 and 8 and block scales of 5 and 4, cell (1,2) lies at x 25, z 12, and
    /// cell (1,3) at x 35, z 8.
    /// </summary>
    public CoordXZ _GetCellCenterCoord(int pRow, int pCol) =>
        new(mBlockScaleX + pCol * mCellScaleX, pRow * mCellScaleZ + (pCol % 2 == 0 ? mBlockScaleZ : 0));
}
