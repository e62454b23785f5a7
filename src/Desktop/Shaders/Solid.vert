layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec3 vertexFacing;
layout(location = 2) in vec2 vertexUv;
layout(location = 3) in vec4 vertexBody;

// The same for all corners of one thing: what makes the world's coordinates of the mesh's, and what its picture is.
layout(location = 4) in vec4 placeX;
layout(location = 5) in vec4 placeY;
layout(location = 6) in vec4 placeZ;
layout(location = 7) in vec4 placeTint;
layout(location = 8) in vec4 placePart;
layout(location = 9) in float placeRim;

uniform mat4 view;

// Leads from the world to a place on the map of shadows and a height, both from 0 to 1.
uniform mat4 toShadows;

out vec2 uv;
out vec4 tint;
out vec2 place;
out vec4 body;
out vec4 facing;
out vec3 onShadows;

void main()
{
    vec4 from = vec4(vertexPosition, 1.0);
    vec3 position = vec3(dot(from, placeX), dot(from, placeY), dot(from, placeZ));
    vec3 direction = normalize(vec3(dot(vertexFacing, placeX.xyz), dot(vertexFacing, placeY.xyz), dot(vertexFacing, placeZ.xyz)));
    gl_Position = view * vec4(position + direction * placeRim, 1.0);
    gl_Position.z = gl_Position.z * 2.0 - gl_Position.w;
    onShadows = (toShadows * vec4(position, 1.0)).xyz;
    uv = placePart.xy + vertexUv * placePart.zw;
    tint = placeTint;
    place = position.xy * 100.0;
    body = vertexBody;
    facing = vec4(direction, placeRim > 0.0 ? 0.0 : 1.0);
}
